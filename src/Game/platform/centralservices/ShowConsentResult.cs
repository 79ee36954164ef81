/*
 * Describes the outcome of showing consent; Error is null without error text.
 */
namespace Marrowick.Game;

public sealed record ShowConsentResult(string? Status, Exception? Error, string? Placement);
