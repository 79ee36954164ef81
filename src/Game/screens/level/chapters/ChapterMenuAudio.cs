/*
 * Plays the menu's opening and closing sounds and switches the music to match. Open chooses the
 * music by the selected venue, so the venue has to be selected beforehand; without one, the music
 * of an ordinary venue plays.
 */
namespace Marrowick.Game;

/// <summary>Opening and closing sounds of the chapter menu.</summary>
public static class ChapterMenuAudio
{
    public static void Open()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_1");
        var venue = LevelSelectionController.Instance.SelectedVenue;
        MusicManager.Instance.PlayMusicState(venue is { isRestaurantRow: true }
            ? MusicManager.MusicState.VenueGameplay2x
            : MusicManager.MusicState.VenuePreGame);
        MusicManager.Instance.MapMusicTransitionAllowed = true;
    }

    public static void Close()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapMellow);
        MusicManager.Instance.MellowMode = true;
    }
}
