using BenchmarkDotNet.Attributes;

namespace Marrowick.Engine.Bench;

/// <summary>Measures writing a tree of 200 objects with three components each, and copying it into a scene.</summary>
[MemoryDiagnoser]
public class TreeBench
{
    private EngineHost m_Host = null!;
    private SceneObject m_Template = null!;
    private string m_Folder = "";

    [GlobalSetup]
    public void Start()
    {
        m_Host = new EngineHost(new HostOptions { Assemblies = [typeof(TreeBench).Assembly] });
        m_Template = Build();
        m_Folder = Directory.CreateTempSubdirectory("marrowick").FullName;
        var content = new ContentWriter();
        content.Bundle("bundle_parts").Add("Parts", m_Template);
        content.Save(m_Folder);
    }

    [GlobalCleanup]
    public void End()
    {
        m_Host.Dispose();
        Directory.Delete(m_Folder, recursive: true);
    }

    [Benchmark]
    public SceneObject Build() => PartTree.Build();

    [Benchmark]
    public SceneObject CopyAsDraft() => m_Template.CopyAsDraft();

    /// <summary>Includes the frame that starts the copy, and its removal.</summary>
    [Benchmark]
    public void CopyIntoScene()
    {
        m_Template.Copy().Destroy();
        m_Host.Step();
    }

    /// <summary>Opens the bundle, reads the template and closes the bundle.</summary>
    [Benchmark]
    public SceneObject Load()
    {
        var bundle = m_Host.Bundles.OpenNow(Path.Combine(m_Folder, "bundle_parts"))!;
        var template = bundle.Load<SceneObject>("Parts")!;
        m_Host.Bundles.Close(bundle, withObjects: true);
        return template;
    }
}
