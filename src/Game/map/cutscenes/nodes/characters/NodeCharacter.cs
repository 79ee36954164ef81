namespace Marrowick.Game;

/// <summary>Resolves the character that a node refers to.</summary>
internal static class NodeCharacter
{
    /// <summary>Returns the character. Logs an error and returns null if there is none.</summary>
    public static MapCharacter? Read(RuntimeMapCutscene run, NodeParam param)
    {
        var found = run.Read(param).gameObjectValue;
        if (found == null)
        {
            DebugUtils.LogError("character (GameObject) is null!", maxRepetitions: 1);
            return null;
        }
        var character = found.GetComponent<MapCharacter>();
        if (character == null)
            DebugUtils.LogError(
                $"gameObject [{found.Name}] does not have a Character component!", maxRepetitions: 1);
        return character;
    }

    /// <summary>Returns null, without an error, if the object is something else.</summary>
    public static T? ReadQuietly<T>(RuntimeMapCutscene run, NodeParam param) where T : MapCharacter
    {
        var found = run.Read(param).gameObjectValue;
        return found == null ? null : found.GetComponent<T>();
    }
}
