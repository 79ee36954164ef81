/*
 * Stays inert in the queue: the static check is constantly false and Consume refuses each turn, so
 * the scene and bundles named here are not opened by it.
 */
namespace Marrowick.Game;

/// <summary>Reminder to sign in. Never queued, and shows nothing.</summary>
public sealed class MapQContent_FacebookLoginReminder()
    : AMapQContentScreen(ContentType.FacebookLoginReminder, ScenePaths.kFacebookReminderScene)
{
    private protected override IReadOnlyList<string> RequiredBundles { get; } =
        ["bundle_facebook_reminder_modal_scene", "bundle_facebook_reminder_modal"];

    public static bool ShouldShowFacebookLoginReminder() => false;

    public override bool Consume() => false;
}
