namespace Marrowick.Game;

/// <summary>Who hears of the selection. The listeners outlive the controller, but not the engine.</summary>
public sealed partial class LevelSelectionController
{
    /// <summary>Each time a venue is selected, also the same or none.</summary>
    public static event Action<Venue?> OnVenueSelected
    {
        add => Heard.VenueSelected += value;
        remove => Heard.VenueSelected -= value;
    }

    /// <summary>After <see cref="OnVenueSelected"/>, with the venue before.</summary>
    public static event Action<Venue?, Venue?> OnVenueChanged
    {
        add => Heard.VenueChanged += value;
        remove => Heard.VenueChanged -= value;
    }

    public static event Action<Chapter?> OnChapterSelected
    {
        add => Heard.ChapterSelected += value;
        remove => Heard.ChapterSelected -= value;
    }

    /// <summary>Only when another chapter is selected, with the chapter before.</summary>
    public static event Action<Chapter?, Chapter?> OnVenueChapterChanged
    {
        add => Heard.VenueChapterChanged += value;
        remove => Heard.VenueChapterChanged -= value;
    }

    /// <summary>Only for events of the map, with the instance before.</summary>
    public static event Action<LTEventInstance?, LTEventInstance?> OnLTEventInstanceSelectionChanged
    {
        add => Heard.LTEventInstanceSelectionChanged += value;
        remove => Heard.LTEventInstanceSelectionChanged -= value;
    }

    private static Listeners Heard => GameState.Of<Listeners>();

    private sealed class Listeners
    {
        public Action<Venue?>? VenueSelected;
        public Action<Venue?, Venue?>? VenueChanged;
        public Action<Chapter?>? ChapterSelected;
        public Action<Chapter?, Chapter?>? VenueChapterChanged;
        public Action<LTEventInstance?, LTEventInstance?>? LTEventInstanceSelectionChanged;
    }
}
