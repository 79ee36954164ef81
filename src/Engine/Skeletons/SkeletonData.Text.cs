using System.Text;

namespace Marrowick.Engine;

public sealed partial class SkeletonData
{
    private string? m_Text;
    private IReadOnlyList<SkeletonAtlas> m_Atlases = [];

    /// <summary>False until its text was parsed. Data from a bundle is available at once.</summary>
    public bool IsAvailable => m_Text is null;

    public bool HasFailed { get; private set; }

    /// <summary>
    /// Materials of the skeleton: one per page of its atlases, or a single one. Used as keys of
    /// <see cref="ISkeletonHost.MaterialOverrides"/>.
    /// </summary>
    public IReadOnlyList<Material> Materials => m_Atlases.Count > 0
        ? [.. m_Atlases.SelectMany(atlas => atlas.Materials)]
        : [Material ??= new Material(Name)];

    /// <summary>
    /// Creates data from a text, which is parsed when the first skeleton needs it or by <see cref="Read"/>.
    /// </summary>
    /// <param name="text">In the same format as in bundles.</param>
    /// <param name="atlases">Contain the sprites, by name.</param>
    public static SkeletonData FromText(string text, IReadOnlyList<SkeletonAtlas> atlases, float scale) => new()
    {
        m_Text = text,
        m_Atlases = atlases,
        Scale = scale,
    };

    /// <returns>True when the data is available.</returns>
    public bool Read()
    {
        if (m_Text is null || HasFailed)
            return !HasFailed;
        try
        {
            var scale = Scale;
            Scale = 1;
            var content = DocumentText.Parse(Encoding.UTF8.GetBytes(m_Text), ToString());
            var reader = new DocumentReader(ToString(), Runtime.Classes, FindSprite);
            reader.Take(this, content);
            reader.Fill();
            Scale *= scale;
            m_Text = null;
            Material ??= m_Atlases.SelectMany(atlas => atlas.Materials).FirstOrDefault();
        }
        catch (Exception fault)
        {
            HasFailed = true;
            DataFault.Log($"{this} cannot be read", fault);
        }
        return !HasFailed;
    }

    /// <summary>Returns null for the default material.</summary>
    internal Material? MaterialFor(Texture texture)
    {
        foreach (var atlas in m_Atlases)
        {
            foreach (var material in atlas.Materials)
            {
                if (ReferenceEquals(material.Texture, texture))
                    return material;
            }
        }
        return Material == null ? null : Material;
    }

    private Sprite? FindSprite(AssetAddress address) =>
        m_Atlases.Select(atlas => atlas.Sprites.Find(address.Part)).FirstOrDefault(sprite => sprite is not null);
}
