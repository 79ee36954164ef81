using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>What is seen of guests who have a special effect on a shift, and of the choice of one of them.</summary>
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
