"""Builds and runs a reference program, outside its folder, and reads its figures: names to nanoseconds."""
import os
import re
import statistics
import subprocess
import sys
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

FONTS = Path(__file__).resolve().parents[2] / "build/made/fonts"


def output(*command, **options):
    run = subprocess.run(command, capture_output=True, text=True, **options)
    if run.returncode != 0:
        sys.exit(f"{run.stderr}The reference program could not be built or run: {command[0]} failed.")
    return run.stdout


def compile_all(sources, work, *flags):
    """Gives the object files."""
    work.mkdir(parents=True, exist_ok=True)
    objects = [work / f"{source.parent.name}-{source.stem}.o" for source in sources]
    with ThreadPoolExecutor(8) as pool:
        list(pool.map(lambda source, made: output("ccache", "clang++-19", "-std=c++20", "-O2", *flags, "-c", source, "-o", made),
            sources, objects))
    return objects


def measure_core(folder, work):
    objects = compile_all([*folder.glob("src/*.cpp"), folder / "bench/Benchmark.cpp"], work, f"-I{folder}/src")
    output("clang++-19", *objects, "-pthread", "-o", work / "benchmark")
    return {name: float(time) for name, time in re.findall(r"^(.*?) +([\d.]+) ns$", output(work / "benchmark"), re.MULTILINE)}


def measure_course(folder, work):
    sources = [source for part in ("base", "renderer", "world") for source in folder.glob(f"{part}/*.cpp")]
    objects = compile_all([*sources, folder / "demo/Scenes.cpp"], work, f"-I{folder}")
    output("clang++-19", *objects, "-lSDL2", "-lGLESv2", "-o", work / "Scenes")
    # It gets the allocator's limits that our window sets. Without them its frames take up to twice as long, by chance.
    environment = os.environ | {"SDL_VIDEODRIVER": "offscreen", "MALLOC_MMAP_THRESHOLD_": str(32 << 20), "MALLOC_TRIM_THRESHOLD_": str(64 << 20)}
    times = {}
    for figure, words, switches in 3 * [("frame", "frame", {}), ("CPU", "main thread", {"GALLIUM_NOOP": "1", "GALLIUM_THREAD": "0"})]:
        text = output((work / "Scenes").resolve(), "Course", "measure", cwd=folder, env=environment | switches)
        for quality, time in re.findall(rf"^(\w+) .*?{words} ([\d.]+) ms", text, re.MULTILINE):
            times.setdefault(f"course {figure}, {quality}", []).append(float(time) * 1e6)
    return {name: statistics.median(runs) for name, runs in times.items()}


def measure_canvas(folder, work):
    sources = [source for part in ("base", "renderer", "canvas") for source in folder.glob(f"{part}/*.cpp")]
    sources += [folder / "demo/CanvasBenchmark.cpp", folder / "tests/SampleScreen.cpp"]
    objects = compile_all(sources, work, f"-I{folder}", *output("pkg-config", "--cflags", "freetype2", "harfbuzz").split())
    output("clang++-19", *objects, "-lSDL2", "-lGLESv2", "-lfreetype", "-lharfbuzz", "-limgui", "-lstb", "-o", work / "CanvasBenchmark")
    # It looks for its shaders and typefaces below the folder that it runs in.
    (work / "build").mkdir(exist_ok=True)
    for link, target in (("content", folder / "content"), ("build/fonts", FONTS)):
        (work / link).unlink(missing_ok=True)
        (work / link).symlink_to(target)
    text = output((work / "CanvasBenchmark").resolve(), cwd=work)
    return {name: float(time) * 1e3 for name, time in re.findall(r"^(.*?) +([\d.]+) us, cold", text, re.MULTILINE)}


# A file that only this kind of program has, and how to measure it.
KINDS = {"bench/Benchmark.cpp": measure_core, "demo/Scenes.cpp": measure_course, "demo/CanvasBenchmark.cpp": measure_canvas}


def measure(folder, work):
    kinds = [measure_kind for mark, measure_kind in KINDS.items() if (folder / mark).exists()]
    if not kinds:
        sys.exit(f"The folder {folder} holds no reference program that this command knows.")
    print(f"Building and measuring the program in {folder.name} ...", file=sys.stderr)
    return {name: time for measure_kind in kinds for name, time in measure_kind(folder, work / folder.name).items()}
