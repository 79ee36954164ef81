namespace Marrowick.Game;

/// <summary>Selection events. Subscriptions outlive the controller, but not the engine.</summary>
public sealed partial class LevelSelectionController
{
    /// <summary>Raised on each selection, even of the same venue or null.</summary>
    [PerGame]
    public static partial event Action<Venue?> OnVenueSelected;

    /// <summary>Raised after <see cref="OnVenueSelected"/>. Receives the previous and the new venue.</summary>
    [PerGame]
    public static partial event Action<Venue?, Venue?> OnVenueChanged;

    [PerGame]
    public static partial event Action<Chapter?> OnChapterSelected;

    /// <summary>Raised only when the chapter changes. Receives the previous and the new chapter.</summary>
    [PerGame]
    public static partial event Action<Chapter?, Chapter?> OnVenueChapterChanged;

    /// <summary>Raised only for events on the map. Receives the previous and the new instance.</summary>
    [PerGame]
    public static partial event Action<LTEventInstance?, LTEventInstance?> OnLTEventInstanceSelectionChanged;
}
