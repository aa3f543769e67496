#pragma once

// What the flag modes show of a pawn.
namespace Kwex::Valdor {

enum class CtfAnswerState { Unknown, None, Answering, Discarded, Correct, Wrong };

/// How well the tall grass hides a pawn.
enum class Ctf2PawnVisibility { Unknown, Visible, Invisible, Translucent };

} // namespace Kwex::Valdor
