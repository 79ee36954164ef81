namespace Marrowick.Game;

/// <summary>A record that writes its members; the braces around them stand already.</summary>
public interface ISerializableJsonObject
{
    void WriteObject(JsonStringer json);
}
