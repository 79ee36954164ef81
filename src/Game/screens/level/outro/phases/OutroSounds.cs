/*
 * Names the audio events of the outro in one place. Code such as Phase.ShowCurrencyHUD hands a
 * constant to the AudioManager as it stands, so each string must match the event's path exactly.
 * StarEarned picks the path by the star's position instead.
 */
namespace Marrowick.Game;

internal static class OutroSounds
{
    public const string Swish = "event:/sfx/general_ui/swish_multi";
    public const string HudSlideIn = "event:/sfx/level_outro_screen/goal_sequence_hud_slide_in";
    public const string CharacterSlideIn = "event:/sfx/level_outro_screen/goal_sequence_pimsy_slide_in";
    public const string WayOnSlideIn = "event:/sfx/level_outro_screen/goal_sequence_tap_continue_slide_in";
    public const string EndOfPhase1 = "event:/sfx/level_outro_screen/goal_sequence_outro_phase_1";
    public const string EndOfPhase2 = "event:/sfx/level_outro_screen/goal_sequence_outro_phase_2";
    public const string StarIn = "event:/sfx/level_outro_screen/star_pops_in";
    public const string StarOut = "event:/sfx/level_outro_screen/star_pops_out";
    public const string StarFill = "event:/sfx/level_outro_screen/star_fill";
    public const string StarFillEnd = "event:/sfx/level_outro_screen/star_fill_end";
    public const string AllStars = "event:/sfx/level_outro_screen/star_fill_complete";
    public const string StarHitsHud = "event:/sfx/level_outro_screen/star_hit_hud";
    public const string RewardIn = "event:/sfx/level_outro_screen/reward_pops_in";

    /// <summary>
    /// Counts stars from zero, so that index 1 gives star_2 and index 2 gives star_3. Index 0
    /// shares the default with all other values, and a fourth star would sound like the first.
    /// </summary>
    public static string StarEarned(int starIndex) => starIndex switch
    {
        1 => "event:/sfx/level_outro_screen/star_2",
        2 => "event:/sfx/level_outro_screen/star_3",
        _ => "event:/sfx/level_outro_screen/star_1",
    };
}
