namespace Marrowick.Entities.Tests;

/// <summary>A second part of a generated class, which marks it.</summary>
[Unique]
public sealed partial class GuestListenerComponent;
