namespace Marrowick.Engine;

public sealed partial class SceneList
{
    /// <summary>
    /// From any thread: in a later frame, calls the method of that name on each component of the object which has it.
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
