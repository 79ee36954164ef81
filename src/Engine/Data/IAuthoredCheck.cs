namespace Marrowick.Engine;

/// <summary>A record that can tell, once it is filled, whether it makes sense.</summary>
internal interface IAuthoredCheck
{
    /// <summary>What is wrong, as the end of a sentence; null when all is well.</summary>
    string? FindFault();
}
