namespace Marrowick.Engine;

/// <summary>A record that can validate itself after its fields were set.</summary>
internal interface IAuthoredCheck
{
    /// <summary>Returns the fault as the end of a sentence, or null.</summary>
    string? FindFault();
}
