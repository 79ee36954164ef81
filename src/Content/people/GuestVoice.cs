namespace Marrowick.Content;

/// <summary>Pitch of a guest's voice. The list of effects has the lines of each.</summary>
internal enum GuestVoice
{
    Low,
    Middle,
    High,
}
