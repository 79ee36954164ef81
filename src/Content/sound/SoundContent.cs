using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The banks that every place needs.</summary>
internal sealed class SoundContent() : FeatureContent("sound")
{
    public override void Add(ContentBuild build)
    {
        build.Sounds.AddBank("MasterBank.strings", "bundle_audio_master", BankPriority.REQUIRED);
        build.Sounds.AddBank(SoundPlan.Master, "bundle_audio_master", BankPriority.REQUIRED);
        build.Sounds.AddBank(SoundPlan.Music, "bundle_audio_music", BankPriority.CRITICAL);
    }
}
