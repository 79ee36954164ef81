/*
 * Carries one payload message; a member absent from it is null.
 */
namespace Marrowick.Game;

public sealed record PayloadResult(
    string? TagName, string? PayloadName, string? PayloadMetadata, string? PayloadPath);
