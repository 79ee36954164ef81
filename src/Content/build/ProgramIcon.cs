using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Icon of the program on the desktop.</summary>
internal static class ProgramIcon
{
    private const string Name = "program-icon";

    public static Picture Draw(ProjectFiles files, DrawingCache cache)
    {
        var drawings = new DrawingSet(new DrawingDocuments(files).Shared, []).Drawings;
        return cache.GetPictures([drawings.Single(drawing => drawing.Name == Name)])[0].Picture;
    }
}
