namespace Marrowick.Game;

/// <summary>Where developers' tools lie, and which of them come over every scene.</summary>
public static class WorkshopPanels
{
    /// <summary>Only the program of a developer opens it.</summary>
    public const string Bundle = "bundle_workshop";

    public const string Tray = "WorkshopTray";

    public const string Console = "WorkshopConsole";
}
