/*
 * Puts the jar's atlas into the pack-and-save bundle, builds the jar's scene there, and reads the
 * vault's configuration keys the way the server does.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Oyster jar that fills with pearls while the player plays.</summary>
internal sealed class VaultContent() : FeatureContent("vault")
{
    public override void Add(ContentBuild build)
    {
        build.Bundle("bundle_pack_and_save").Add("vault_atlas", build.Art(Name).Atlas);
        // Repeats the atlas and bundle names of the line above; rename them together.
        build.BindLate(build.Art(Name), "vault_atlas", "bundle_pack_and_save");
        new JarScene(build, build.Bundle(ScenePaths.kPackAndSaveModal.bundle!), build.Art(Name)).Add();
    }

    public override void Check(ConfigurationCheck check) => check.ItemsWithoutTable("vault");

    /// <summary>
    /// Keeps none of the values: the calls just walk the expected keys. Of these, limit alone has a
    /// fallback, 0.
    /// </summary>
    public override void ReadAsServer(DictParser tables)
    {
        var vault = tables.GetChildDictParser("server", typeof(Configuration)).GetChildDictParser("vault", typeof(Configuration));
        vault.GetInt("target");
        vault.GetInt("max");
        vault.GetParsedObjects("hooks", hook => (
            hook.GetString("type"), hook.GetString("uniqueHookId"), hook.GetInt("quantity"), hook.GetOptInt("limit", 0)));
    }
}
