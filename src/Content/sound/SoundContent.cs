using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The banks that every place needs.</summary>
internal sealed class SoundContent() : FeatureContent("sound")
{
    public override void Add(ContentBuild build)
    {
        build.Sounds.AddBank("MasterBank.strings", "bundle_audio_master", BankPriority.REQUIRED);
        build.Sounds.AddBank(
            SoundPlan.Master, "bundle_audio_master", BankPriority.REQUIRED,
            // Not only where the rest of their folders is heard.
            "general_gameplay/pay_to_continue_countdown", "general_gameplay/win_condition_hit",
            "level_outro_screen/star_fly", "level_outro_screen/star_pops_in", "map/venue_6_chapters");
        build.Sounds.AddBank(SoundPlan.Music, "bundle_audio_music", BankPriority.CRITICAL);
    }
}
