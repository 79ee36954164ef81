using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Marrowick.Content;

/// <summary>String literals in the code of an assembly.</summary>
internal static class CodeTexts
{
    /// <param name="type">Any type of the assembly.</param>
    public static IEnumerable<string> Of(Type type)
    {
        using var assembly = new PEReader(File.OpenRead(type.Assembly.Location));
        var reader = assembly.GetMetadataReader();
        var handle = MetadataTokens.UserStringHandle(0);
        do
        {
            yield return reader.GetUserString(handle);
            handle = reader.GetNextHandle(handle);
        }
        while (!handle.IsNil);
    }
}
