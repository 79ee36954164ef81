using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Sound banks that every scene needs.</summary>
internal sealed class SoundContent() : FeatureContent("sound")
{
    public override void Add(ContentBuild build)
    {
        build.Sounds.AddBank("MasterBank.strings", "bundle_audio_master", BankPriority.REQUIRED);
        build.Sounds.AddBank(
            SoundPlan.Master, "bundle_audio_master", BankPriority.REQUIRED,
            // Needed in more places than the rest of their folders.
            "general_gameplay/pay_to_continue_countdown", "general_gameplay/win_condition_hit",
            "level_outro_screen/star_fly", "level_outro_screen/star_pops_in", "map/venue_6_chapters");
        build.Sounds.AddBank(SoundPlan.Music, "bundle_audio_music", BankPriority.CRITICAL);
    }
}
