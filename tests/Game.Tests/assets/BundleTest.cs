/*
 * Gives each test a temporary folder with freshly written bundles, so that files can be broken
 * without touching other tests. Options writes the content and tells the host where it lies;
 * Damage then changes single files there, and Dispose removes the folder. Answer plays the
 * server's part, and until a test calls it, requests made with Ask stay pending. Their results are
 * collected in Answers as text.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Base class of tests with bundles of their own, which may be missing or damaged.</summary>
public abstract class BundleTest : GameTest, IDisposable
{
    private static readonly string[] s_Shipped =
        [BundleManifest.BundleName, "bundle_cups", "bundle_table", "bundle_bread", "bundle_milk", "bundle_labels"];

    /// <summary>
    /// Set by Options and needed by Damage and Dispose. Field initialisers run before the base
    /// constructor, so this empty value cannot overwrite the folder even if Options is called from
    /// there.
    /// </summary>
    private string m_Folder = "";

    private protected static BundleQueue Queue => DLCController.Instance.BundleQueue;

    /// <summary>Results of the requests made with <see cref="Ask"/>.</summary>
    protected List<string> Answers { get; } = [];

    protected override HostOptions Options()
    {
        m_Folder = Directory.CreateTempSubdirectory("marrowick").FullName;
        var content = new ContentWriter();
        // The cup is kept because LayTable puts it into the table. This reference across bundles
        // is what makes bundle_table depend on bundle_cups.
        var cup = content.Bundle("bundle_cups").Add("Cup", SceneObject.Draft("Cup"));
        content.Bundle("bundle_table").Add("Table", LayTable());
        content.Bundle("bundle_table").AddScene("Kitchen", LayTable());
        content.Bundle("bundle_bread").Add("Price", new TextAsset("3"));
        content.Bundle("bundle_milk").Add("Price", new TextAsset("2"));
        AddLabels(content);
        content.BuiltIn.Add("Factory_Strings", new TextAsset("""{"Strings": {}}"""));
        content.BuiltIn.Add("Prefabs/Tray", SceneObject.Draft("Tray"));
        content.BuiltIn.Add("Prefabs/BundleError", TestPopups.BundleError);
        var shipped = new AssetRequirementSet { assetSpecs = [.. s_Shipped] };
        content.BuiltIn.Add(AssetRequirementNames.kShipped, shipped);
        content.BuiltIn.Add("Breakfast", new AssetRequirementSet { assetSpecs = ["bundle_bread", "bundle_table"] });
        // Damage builds its path with the same "content" name, so the two have to change together.
        var folders = new Folders(
            Path.Combine(m_Folder, "data"), Path.Combine(m_Folder, "cache"), Path.Combine(m_Folder, "content"));
        content.Save(folders.Shipped);
        return new HostOptions
        {
            Assemblies = [typeof(GameScenes).Assembly, typeof(TableWithCup).Assembly],
            StartHooks = StartHooks.InOrder,
            Folders = folders,
        };

        // Called twice, so that the asset and the scene each get a table of their own, both with
        // the same cup.
        SceneObject LayTable()
        {
            var table = SceneObject.Draft("Table").AddComponent<TableWithCup>();
            table.m_Cup = cup;
            return table.SceneObject;
        }
    }

    /// <summary>
    /// Implementing the interface again makes a call through IDisposable arrive here, and the
    /// inherited Dispose runs first. The folder is deleted in the finally block, so it goes even if
    /// that clean-up throws.
    /// </summary>
    void IDisposable.Dispose()
    {
        try
        {
            Dispose();
        }
        finally
        {
            Directory.Delete(m_Folder, recursive: true);
        }
    }

    /// <summary>Creates the scene "Shelf", which shows one of them whether the bundles exist or not.</summary>
    private static void AddLabels(ContentWriter content)
    {
        // The texture is 4 by 2 pixels, hence 8 colours. LateBindingTests relies on the width of 4
        // to tell whether the atlas has arrived.
        var jam = new Sprite(new Texture(4, 2, new PackedColour[8]), new Rect(0, 0, 4, 2), default) { Name = "jam" };
        var atlas = content.Bundle("bundle_labels").Add("labels", new SpriteAtlas([jam]));
        content.BindLate(atlas);
        content.BuiltIn.Add(SpriteAtlasLookupTable.kAssetName, new SpriteAtlasLookupTable
        {
            atlasNameToBundles = [new() { name = "labels", bundle = "bundle_labels" }],
        });
        var shelf = SceneObject.Draft("Shelf");
        shelf.AddComponent<SpriteRenderer>().Sprite = jam;
        content.BuiltIn.AddScene("Shelf", shelf);
    }

    /// <summary>Truncates or deletes a bundle's file.</summary>
    /// <returns>Action that restores the file.</returns>
    protected Action Damage(string bundle, bool isMissing = false)
    {
        var file = Path.Combine(m_Folder, "content", bundle);
        // The whole content is held in memory before the file goes, so the returned action can
        // restore it after truncation and deletion alike. Truncating cuts the last 30 bytes, so
        // the file must be at least that long.
        var bytes = File.ReadAllBytes(file);
        File.Delete(file);
        if (!isMissing)
            File.WriteAllBytes(file, bytes[..^30]);
        return () => File.WriteAllBytes(file, bytes);
    }

    /// <summary>Answers with the bundles' address, after which the game reads the list of bundles.</summary>
    protected void Answer()
    {
        SessionManager.Instance.AssetBaseUrl = "http://marrowick/PLATFORM/VERSION";
        // The address is set before it is declared ready. The two steps at the end are enough for
        // requests that were already waiting to start opening.
        SessionManager.Instance.AssetLocationInfoReady = true;
        DLCController.Instance.Setup();
        Step(2);
    }

    /// <summary>
    /// The callback captures nothing but the test object, so the delegates of two calls are equal,
    /// and the queue may treat them as one listener. An answer reads like "bundle_milk Succeeded
    /// StreamingAssets".
    /// </summary>
    protected void Ask(string bundle, int priority = 0, bool downloadOnly = false) => Queue.QueueForOpen(
        bundle, priority, (name, result, breadcrumb) => Answers.Add($"{name} {result} {breadcrumb}"), downloadOnly);
}
