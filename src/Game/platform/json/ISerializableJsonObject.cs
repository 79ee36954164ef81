namespace Marrowick.Game;

/// <summary>Record that writes its members, without the surrounding braces.</summary>
public interface ISerializableJsonObject
{
    void WriteObject(JsonStringer json);
}
