using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row of the <see cref="EnvironmentSelector"/>.</summary>
public sealed class ApiEndpointToTest : Component
{
    [Authored] internal Toggle toggle = null!;
    [Authored] internal Label endpoint = null!;
}
