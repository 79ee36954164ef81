namespace Marrowick.Engine;

/// <summary>
/// Marks a private or internal field that scenes and templates set by name, before the first hook. Public fields are
/// authored by default.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;
