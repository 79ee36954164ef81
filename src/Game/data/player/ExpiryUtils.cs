namespace Marrowick.Game;

/// <summary>When a limited item stops being available, by the tags of its record.</summary>
public static class ExpiryUtils;
