/*
 * Loads a scene in two steps: Prepare or PrepareAhead parses its bytes and prepares its
 * references, then Build makes the objects from the parsed content, so it must come second.
 */
using System.Text.Json;

namespace Marrowick.Engine;

/// <summary>A scene in a bundle, to be loaded once.</summary>
internal sealed class BundleScene(string path, int buildNumber, Func<byte[]> read, AssetReader loader) : SceneDefinition
{
    private JsonElement m_Content;

    public AssetReader.References References { get; private set; }

    public override string Name => AssetName.LastStep(path);

    public override string Path => path;

    public override int BuildNumber => buildNumber;

    public override void Prepare() => Read(withClasses: false);

    public void PrepareAhead() => Read(withClasses: true);

    public override IReadOnlyList<SceneObject> Build() => loader.BuildScene(m_Content, path);

    /// <summary>
    /// Unpacks the entry only now, so a closed or damaged bundle throws here.
    /// </summary>
    private void Read(bool withClasses)
    {
        m_Content = DocumentText.Parse(read(), path);
        References = loader.PrepareReferences(m_Content, withClasses);
    }
}
