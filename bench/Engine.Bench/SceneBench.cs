using BenchmarkDotNet.Attributes;

namespace Marrowick.Engine.Bench;

/// <summary>Measures loading a scene of 3,000 objects with three components each.</summary>
[MemoryDiagnoser]
public class SceneBench
{
    private const int Trees = 15;

    private EngineHost m_Host = null!;
    private string m_Folder = "";

    [GlobalSetup]
    public void Start()
    {
        m_Folder = Directory.CreateTempSubdirectory("marrowick").FullName;
        Write();
        m_Host = new EngineHost(new HostOptions { Assemblies = [typeof(SceneBench).Assembly] });
        m_Host.Bundles.OpenNow(Path.Combine(m_Folder, "bundle_large"));
    }

    [GlobalCleanup]
    public void End()
    {
        m_Host.Dispose();
        Directory.Delete(m_Folder, recursive: true);
    }

    [Benchmark]
    public void Write()
    {
        var content = new ContentWriter();
        content.Bundle("bundle_large").AddScene("Large", [.. Enumerable.Range(0, Trees).Select(_ => PartTree.Build())]);
        content.Save(m_Folder);
    }

    /// <summary>From the request to the end of its first frame, including unloading the previous scene.</summary>
    [Benchmark]
    public void Load()
    {
        m_Host.Scenes.Load("Large");
        m_Host.Step();
    }
}
