"""report.py BUILD FILTER [REFERENCE...]: runs the benchmark programs and prints one table.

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


def runs_of(program, pattern):
    """Patterns with their environments. What measures without the rasteriser needs a process of its own."""
    yield pattern, os.environ
    # With its own thread, the driver that draws nothing crashes when a part of a buffer is replaced.
    idle = os.environ | {"GALLIUM_NOOP": "1", "GALLIUM_THREAD": "0"}
    listed = subprocess.run([program, f"--benchmark_filter={pattern}", "--benchmark_list_tests"], capture_output=True, text=True, env=idle)
    if names := [name for name in listed.stdout.split() if "WithoutRasteriser" in name]:
        yield "|".join(names), idle


def measure(program, pattern, environment):
    """The medians of one program (or the only run of what is too long to repeat), and the runs that failed."""
    result = program.with_suffix(".json")
    result.unlink(missing_ok=True)
    print(f"Measuring with {program.name} ...", file=sys.stderr)
    run = subprocess.run([program, f"--benchmark_filter={pattern}", f"--benchmark_repetitions={REPETITIONS}",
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
    build, pattern = Path(sys.argv[1]), sys.argv[2]
    beside = {}
    for folder in sys.argv[3:]:
        beside |= references.measure(Path(folder).resolve(), build / "beside")
    rows = [["", "Valdor", *(["reference", "ratio"] if beside else []), ""]]
    failures = {}
    for program in sorted((build / "bin").glob("*-bench")):
        for chosen, environment in runs_of(program, pattern):
            medians, failed = measure(program, chosen, environment)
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
