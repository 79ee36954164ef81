using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Game;

/// <summary>Serializes parsed JSON in records as the plain values that <see cref="Json"/> returns.</summary>
internal sealed class ParsedValueConverter : JsonConverter<object?>
{
    public override object? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        Json.ReadValue(ref reader);

    public override void Write(Utf8JsonWriter writer, object? value, JsonSerializerOptions options) =>
        Json.WriteValue(writer, value);
}
