using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Effects of guests with a special ability, and the selection of one of them.</summary>
internal sealed class AbilitiesContent() : FeatureContent("abilities")
{
    public override void Add(ContentBuild build)
    {
        new AbilityTemplates(build).Add();
        build.AssetSets.Add(
            AssetSets.Shift, $"bundle_{Name}", AssetInBundle.kParticleBurstTeleportPath.bundle!,
            AssetInBundle.kCharacterQuillanAntiHappyPath.bundle!);
    }
}
