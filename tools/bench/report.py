"""report.py BUILD PLAYED FILTER [REFERENCE...]: runs the benchmark programs and prints one table.

PLAYED is the build that ./play runs. What is measured in its window comes from there.

A benchmark that counts items is shown per item. One whose label is "beside: TEXT" gets the reference program's figure of that
name in a second column; any other label and all counters are shown as notes.
"""
import json
import os
import subprocess
import sys
from pathlib import Path

import references

REPETITIONS = 5
NANOSECONDS = {"ns": 1, "us": 1e3, "ms": 1e6, "s": 1e9}
BOOKKEEPING = {
    "name", "family_index", "per_family_instance_index", "run_name", "run_type", "repetitions", "repetition_index", "threads",
    "iterations", "real_time", "cpu_time", "time_unit", "items_per_second", "bytes_per_second", "label", "aggregate_name",
    "aggregate_unit",
}


def spell(nanoseconds):
    unit = next((unit for unit in ("s", "ms", "us") if nanoseconds >= NANOSECONDS[unit]), "ns")
    return f"{nanoseconds / NANOSECONDS[unit]:.3g} {unit.replace('u', 'µ')}"


def names_in(program, pattern, environment=os.environ):
    listed = subprocess.run([program, f"--benchmark_filter={pattern}", "--benchmark_list_tests"], capture_output=True, text=True,
        env=environment)
    return listed.stdout.split() if listed.returncode == 0 else []


def runs_of(program, pattern):
    """Patterns with their environments. What measures without the rasteriser needs a process of its own."""
    yield pattern, os.environ
    # With its own thread, the driver that draws nothing crashes when a part of a buffer is replaced.
    idle = os.environ | {"GALLIUM_NOOP": "1", "GALLIUM_THREAD": "0"}
    if names := [name for name in names_in(program, pattern, idle) if "WithoutRasteriser" in name]:
        yield "|".join(names), idle


def window_runs_of(program, pattern):
    """First uses and memory count, so each has a process of its own."""
    software = os.environ | {"LIBGL_ALWAYS_SOFTWARE": "1", "ALSOFT_LOGLEVEL": "0"}
    for name in names_in(program, pattern):
        yield f"^{name}$", software


def measure(program, pattern, environment, before=()):
    """The medians of one program (or the only run of what is too long to repeat), and the runs that failed."""
    result = program.with_suffix(".json")
    result.unlink(missing_ok=True)
    print(f"Measuring with {program.name} ...", file=sys.stderr)
    run = subprocess.run([*before, program, f"--benchmark_filter={pattern}", f"--benchmark_repetitions={REPETITIONS}",
        "--benchmark_min_time=0.1", f"--benchmark_out={result}"], capture_output=True, text=True, env=environment)
    if run.returncode != 0:
        return [], {program.name: "\n".join(run.stderr.splitlines()[-3:])}
    runs = json.loads(result.read_text())["benchmarks"] if result.exists() and result.stat().st_size else []
    failed = {run["run_name"]: run["error_message"] for run in runs if run.get("error_occurred")}
    alone = [run for run in runs if run["repetitions"] == 1 and not run.get("error_occurred")]
    return [run for run in runs if run.get("aggregate_name") == "median"] + alone, failed


def row(run, beside):
    each = run.get("items_per_second")
    time = 1e9 / each if each else run["real_time"] * NANOSECONDS[run["time_unit"]]
    label = run.get("label", "")
    theirs = beside.get(label.removeprefix("beside: "))
    notes = [] if label.startswith("beside: ") or not label else [label]
    notes += [f"{name}: {value:.4g}" for name, value in run.items() if name not in BOOKKEEPING]
    name = "/".join(part for part in run["run_name"].split("/") if ":" not in part and not part.endswith("_time"))
    reference = [spell(theirs), f"{time / theirs:.2f}"] if theirs else ["", ""]
    return [name + (", each" if each else ""), spell(time), *(reference if beside else []), ", ".join(notes)]


def main():
    build, played, pattern = Path(sys.argv[1]), Path(sys.argv[2]), sys.argv[3]
    beside = {}
    for folder in sys.argv[4:]:
        beside |= references.measure(Path(folder).resolve(), build / "beside")
    rows = [["", "Valdor", *(["reference", "ratio"] if beside else []), ""]]
    failures = {}
    window = played / "bin/window-bench"
    runs = [(program, run) for program in sorted((build / "bin").glob("*-bench")) if program.name != window.name
        for run in runs_of(program, pattern)]
    display = ("xvfb-run", "--auto-servernum", "--server-args=-screen 0 1280x720x24")
    runs += [(window, (*run, display)) for run in window_runs_of(window, pattern)]
    for program, run in runs:
        medians, failed = measure(program, *run)
        rows += [row(run, beside) for run in medians]
        failures |= failed
    if len(rows) == 1 and not failures:
        sys.exit(f"No benchmark's name matches {pattern}.")
    widths = [max(map(len, column)) for column in zip(*rows)]
    for name, *figures, notes in rows:
        print("  ".join([name.ljust(widths[0]), *map(str.rjust, figures, widths[1:]), notes]).rstrip())
    if failures:
        sys.exit("\n".join(f"{name} failed: {reason}" for name, reason in failures.items()))


main()
