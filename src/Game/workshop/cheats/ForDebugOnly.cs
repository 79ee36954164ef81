/*
 * Deactivates its scene object in Started without checking any setting.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <inheritdoc cref="ForCheatsOnly"/>
public sealed class ForDebugOnly : Component
{
    protected override void Started() => SceneObject.IsActive = false;
}
