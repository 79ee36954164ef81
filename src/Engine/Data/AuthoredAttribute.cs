namespace Marrowick.Engine;

/// <summary>
/// A private or internal field that scenes and templates fill by its name, before the first hook.
/// Public fields are authored without it.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;
