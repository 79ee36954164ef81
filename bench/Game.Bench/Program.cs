using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Marrowick.Game.Bench;

if (args is ["--trips"])
{
    RoundTrips.Measure();
    return;
}

// Without arguments all times are measured; "--filter *Path*" selects some, "--trips" measures memory instead. Runs in
// this process, because the projects' common build settings do not work for generated projects.
var job = Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance);
BenchmarkSwitcher.FromAssembly(typeof(PathBench).Assembly)
    .Run(args.Length > 0 ? args : ["--filter", "*"], DefaultConfig.Instance.AddJob(job));
