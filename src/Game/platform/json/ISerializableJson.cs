namespace Marrowick.Game;

/// <summary>Value that writes itself completely, including its key.</summary>
public interface ISerializableJson
{
    void Write(JsonStringer json, string? key);
}
