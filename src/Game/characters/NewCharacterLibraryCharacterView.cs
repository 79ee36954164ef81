/*
 * Supplies no graphics: creation and cached lookup both return null for any guest or skin, so
 * callers must handle null.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a guest and his skins.</summary>
[Unbuilt("collections")]
public sealed class NewCharacterLibraryCharacterView : Component
{
    public static SceneObject? CreateCharacterGraphic(Character config, int skinId, SceneObject parent) => null;

    public SceneObject? GetCachedCharacterGraphic(Character characterConfig, int skinId) => null;
}
