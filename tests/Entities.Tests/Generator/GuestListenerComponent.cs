namespace Marrowick.Entities.Tests;

/// <summary>Second part of a generated class.</summary>
[Unique]
public sealed partial class GuestListenerComponent;
