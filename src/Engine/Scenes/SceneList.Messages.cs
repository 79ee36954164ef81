namespace Marrowick.Engine;

public sealed partial class SceneList
{
    /// <summary>
    /// Calls the method with this name on each component of the object that has it, in a later frame. Can be called
    /// from any thread.
    /// </summary>
    public void SendMessage(string objectName, string method, string text) =>
        m_Host.Workers.PostToMain(() =>
        {
            foreach (var component in FindObject(objectName)?.GetComponents<Component>() ?? [])
            {
                if (MethodTable.Find(component.GetType(), method, [typeof(string)]) is { } found)
                    Guard.Run(component, target => found.Invoke(target, text));
            }
        });
}
