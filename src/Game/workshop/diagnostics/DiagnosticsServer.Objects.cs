/*
 * Finds scene objects and labels by name for diagnostics. The RegisterObject overloads fill two
 * dictionaries, one for tappable objects and one for labels, and the lookup methods read them. No
 * method here removes an entry when its object is destroyed, so lookups check Live.Exists and
 * return null for dead objects. Registration is conditional on the Switch symbol, and without it
 * the dictionaries can stay null, which lookups treat as empty.
 */
using System.Diagnostics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Registry of visible objects by name. The first object with a name keeps it.</remarks>
public sealed partial class DiagnosticsServer
{
    private Dictionary<string, SceneObject>? m_RegisteredTappableObjects;
    private Dictionary<string, Label>? m_RegisteredTextObjects;

    public SceneObject? GetRegisteredTappableObjectByName(string? name)
    {
        var found = string.IsNullOrEmpty(name) ? null : m_RegisteredTappableObjects?.GetValueOrDefault(name);
        return Live.Exists(found) ? found : null;
    }

    public Label? GetRegisteredTextObjectByName(string? name)
    {
        var found = string.IsNullOrEmpty(name) ? null : m_RegisteredTextObjects?.GetValueOrDefault(name);
        return Live.Exists(found) ? found : null;
    }

    public SceneObject? GetRegisteredObjectByName(string? name)
    {
        // A tappable object wins over a label registered under the same name.
        var tappable = GetRegisteredTappableObjectByName(name);
        if (tappable != null)
            return tappable;
        var text = GetRegisteredTextObjectByName(name);
        return text == null ? null : text.SceneObject;
    }

    /// <summary>
    /// Searches the game entities instead of the dictionaries. The view is checked before its name
    /// is read, because an entity may have none or one that is already destroyed.
    /// </summary>
    public GameEntity? GetTappableEntityByName(string name) => Contexts.sharedInstance.game
        .GetGroup(GameMatcher.Tappable).GetEntities()
        .FirstOrDefault(entity => entity.hasView && Live.Exists(entity.view.gameObject) && entity.view.gameObject.Name == name);

    /// <summary>
    /// Replaces both dictionaries, so anything registered earlier is forgotten.
    /// </summary>
    [Conditional(Switch)]
    public void InitializeRegisteredObjects()
    {
        m_RegisteredTappableObjects = [];
        m_RegisteredTextObjects = [];
    }

    [Conditional(Switch)]
    public void RegisterObject(TutorialInteractible interactible) => RegisterTappable(interactible);

    [Conditional(Switch)]
    public void RegisterObject(MapTap tap) => RegisterTappable(tap);

    [Conditional(Switch)]
    public void RegisterObject(ScrollView view) => RegisterTappable(view);

    [Conditional(Switch)]
    public void RegisterObject(Button button)
    {
        RegisterTappable(button);
        button.Clicked.Add(static () => { });
    }

    [Conditional(Switch)]
    public void RegisterObject(Toggle toggle)
    {
        RegisterTappable(toggle);
        toggle.Changed.Add(static _ => { });
    }

    /// <summary>
    /// The key is the name of the object passed in, not that of the label, so the two may differ.
    /// </summary>
    [Conditional(Switch)]
    public void RegisterObject(SceneObject obj, Label textObj) =>
        (m_RegisteredTextObjects ??= []).TryAdd(obj.Name, textObj);

    /// <summary>
    /// Creates the dictionary on demand, so objects can register before InitializeRegisteredObjects
    /// is called.
    /// </summary>
    private void RegisterTappable(Component component) =>
        (m_RegisteredTappableObjects ??= []).TryAdd(component.SceneObject.Name, component.SceneObject);
}
