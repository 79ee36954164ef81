namespace Marrowick.Content;

/// <summary>How high a guest speaks. The list of effects has the lines of each.</summary>
internal enum GuestVoice
{
    Low,
    Middle,
    High,
}
