#pragma once

#include "backend/data/Economy.h"
#include "backend/data/Lexicon.h"
#include "backend/data/Playlist.h"
#include "backend/data/Quiz.h"

// The shapes of the files in content/backend/, which explain their members.
namespace Kwex::Backend {

struct Settings {
    std::string ResponseKey;
    int Port = 0;
    int HubPort = 0;
    int EncodeFromBytes = 0;
    int ConsentVersion = 0;
    TimeSpan FriendsPace;
    TimeSpan OfflineGrace;
};
BOOST_DESCRIBE_STRUCT(Settings, (), (ResponseKey, Port, HubPort, EncodeFromBytes, ConsentVersion, FriendsPace, OfflineGrace))

struct MatchSettings {
    TimeSpan LongestConnecting;
    TimeSpan Intro;
    TimeSpan SpectateAfter;
    TimeSpan RaceCut;
    TimeSpan SilentSurvivor;
    TimeSpan Pause;
    TimeSpan Denying;
    TimeSpan Presence;
    TimeSpan SilentHost;
    int MostAbilities = 0;
    std::map<std::string, TimeSpan> LifeTimes;
};
BOOST_DESCRIBE_STRUCT(MatchSettings, (),
    (LongestConnecting, Intro, SpectateAfter, RaceCut, SilentSurvivor, Pause, Denying, Presence, SilentHost, MostAbilities,
        LifeTimes))

struct NewsItem {
    std::string Name;
    int Category = 0;
    Words Title;
    Words Body;
    std::string Picture;
    int DaysOld = 0;
    bool Important = false;
    std::string Link;
    std::string VideoChannel;
    int Coins = 0;
    int Gems = 0;
};
BOOST_DESCRIBE_STRUCT(NewsItem, (), (Name, Category, Title, Body, Picture, DaysOld, Important, Link, VideoChannel, Coins, Gems))

struct Companion {
    std::string Name;
    std::string FriendCode;
    std::string Avatar;
    int Skin = 0;
    int Colour = 0;
    int Level = 0;
    int Matches = 0;
    int PointsPerDay = 0;
    bool Online = false;
    bool Friend = false;
    bool Invites = false;
};
BOOST_DESCRIBE_STRUCT(
    Companion, (), (Name, FriendCode, Avatar, Skin, Colour, Level, Matches, PointsPerDay, Online, Friend, Invites))

struct People {
    std::vector<std::string> Avatars;
    std::vector<std::string> BlockedWords;
    std::vector<Companion> Companions;
    std::vector<std::string> BotNames;
};
BOOST_DESCRIBE_STRUCT(People, (), (Avatars, BlockedWords, Companions, BotNames))

struct Page {
    Words Title;
    Words Text;
};
BOOST_DESCRIBE_STRUCT(Page, (), (Title, Text))

struct Shape {
    std::vector<double> Ellipse;
    std::vector<double> Box;
    std::vector<double> Polygon;
    std::string Drawing;
    std::string Colour;
    std::vector<double> At;
    double Scale = 1;
    double Turn = 0;
};
BOOST_DESCRIBE_STRUCT(Shape, (), (Ellipse, Box, Polygon, Drawing, Colour, At, Scale, Turn))

struct Picture {
    int Width = 256;
    int Height = 256;
    std::string Ground;
    std::vector<Shape> Shapes;
};
BOOST_DESCRIBE_STRUCT(Picture, (), (Width, Height, Ground, Shapes))

struct Gallery {
    std::map<std::string, std::vector<Shape>> Drawings;
    std::map<std::string, Picture> Pictures;
};
BOOST_DESCRIBE_STRUCT(Gallery, (), (Drawings, Pictures))

/// All that is authored for the backend; read and checked once, at the start.
struct Content {
    explicit Content(const std::filesystem::path& folder);

    const Mode& DefaultMode() const;
    /// Throws NotFoundError.
    const Mode& ModeNamed(const std::string& name) const;
    const Lexicon& LexiconFor(const std::string& language) const { return Lexicons.at(ContentLanguageFor(language)); }

    Backend::Settings Settings;
    Backend::Economy Economy;
    Backend::Playlist Playlist;
    MatchSettings Matches;
    Backend::People People;
    Backend::Gallery Gallery;
    std::vector<NewsItem> News;
    std::map<std::string, Page> Pages;
    json::value Locales;
    json::value Configuration;
    Backend::Quiz Quiz;

private:
    std::map<std::string, Lexicon> Lexicons;
};

/// The lasting id of an authored thing: its kind and name give the same one on every machine.
Guid IdOf(std::string_view kind, std::string_view name);

} // namespace Kwex::Backend
