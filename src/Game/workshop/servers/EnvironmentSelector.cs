using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The servers that a test can ask. Which one the game itself uses is another matter, and does not change here.
/// </summary>
public sealed class EnvironmentSelector : Component
{
    private const float RowHeight = 50;

    /// <summary>Nobody listens at the first three.</summary>
    private static readonly string[] s_BuiltIn =
    [
        "http://local.marrowick.localhost/api",
        "http://edge.marrowick.localhost/api",
        "http://content.marrowick.localhost/api",
        LocalDevSettingsController.kProdApiUrl,
    ];

    /// <summary>Carries an <see cref="ApiEndpointToTest"/>.</summary>
    [Authored] internal SceneObject endpointTemplateObj = null!;

    [Authored] internal InputField newEndpointInput = null!;

    private readonly List<ApiEndpointToTest> endpoints = [];

    /// <summary>In the order in which they came.</summary>
    private readonly OrderedDictionary<string, bool> endpointUrls = [];

    public List<string> GetSelectedEndpoints() =>
        [.. endpoints.Where(static row => row.toggle.IsChecked).Select(static row => row.endpoint.Text)];

    public void AddNewEndpointSelector()
    {
        var url = newEndpointInput.Text;
        endpointUrls.TryAdd(url, true);
        CreateEndpointEntry(url, isChecked: false);
    }

    public void CreateEndpointEntry(string url, bool isChecked)
    {
        var made = endpointTemplateObj.CopyUnder(SceneObject);
        var place = (CanvasTransform)made.Transform;
        place.AnchoredPosition =
            ((CanvasTransform)endpointTemplateObj.Transform).AnchoredPosition - new Vector2(0, RowHeight * endpoints.Count);
        made.IsActive = true;
        var row = made.GetComponent<ApiEndpointToTest>()!;
        row.toggle.IsChecked = isChecked;
        row.endpoint.Text = url;
        endpoints.Add(row);
    }

    protected override void Created()
    {
        endpointTemplateObj.IsActive = false;
        var settings = LocalDevSettingsController.Instance;
        string[] known =
        [
            LocalDevSettingsController.kDefaultApiServer, settings.GetDefaultApiServerUrl(),
            settings.GetOverrideApiServerUrl(), .. s_BuiltIn,
        ];
        foreach (var url in known)
            endpointUrls.TryAdd(url, true);
    }

    protected override void Started()
    {
        foreach (var url in endpointUrls.Keys.Where(static url => url.Length > 0))
            CreateEndpointEntry(url, isChecked: false);
    }
}
