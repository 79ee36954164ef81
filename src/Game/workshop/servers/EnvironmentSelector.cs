/*
 * Shows server addresses as rows copied from a template. Created collects the known addresses,
 * Started makes an unticked row for each one that is not empty, and AddNewEndpointSelector adds a
 * row for a typed address. GetSelectedEndpoints reads the toggles and labels of the rows, so the
 * rows and not the dictionary decide what is selected.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>List of servers to test. Does not change the server that the game uses.</summary>
public sealed class EnvironmentSelector : Component
{
    private const float RowHeight = 50;

    /// <summary>No server answers at the first three.</summary>
    private static readonly string[] s_BuiltIn =
    [
        "http://local.marrowick.localhost/api",
        "http://edge.marrowick.localhost/api",
        "http://content.marrowick.localhost/api",
        LocalDevSettingsController.kProdApiUrl,
    ];

    /// <summary>Has an <see cref="ApiEndpointToTest"/>.</summary>
    [Authored] internal SceneObject endpointTemplateObj = null!;

    [Authored] internal InputField newEndpointInput = null!;

    private readonly List<ApiEndpointToTest> m_Endpoints = [];

    /// <summary>In insertion order.</summary>
    private readonly OrderedDictionary<string, bool> m_EndpointUrls = [];

    /// <summary>
    /// Builds a new list on each call, in row order. It is empty when no row is ticked.
    /// </summary>
    public List<string> GetSelectedEndpoints() =>
        [.. m_Endpoints.Where(static row => row.toggle.IsChecked).Select(static row => row.endpoint.Text)];

    public void AddNewEndpointSelector()
    {
        var url = newEndpointInput.Text;
        m_EndpointUrls.TryAdd(url, true);
        CreateEndpointEntry(url, isChecked: false);
    }

    public void CreateEndpointEntry(string url, bool isChecked)
    {
        var made = endpointTemplateObj.CopyUnder(SceneObject);
        var place = (CanvasTransform)made.Transform;
        // The count is read before the new row is added, so the first row lies at the template's
        // place and the third 2 * 50 = 100 units below it.
        place.AnchoredPosition =
            ((CanvasTransform)endpointTemplateObj.Transform).AnchoredPosition - new Vector2(0, RowHeight * m_Endpoints.Count);
        // Created switches the template off, so the copy is switched on explicitly.
        made.IsActive = true;
        var row = made.GetComponent<ApiEndpointToTest>()!;
        row.toggle.IsChecked = isChecked;
        row.endpoint.Text = url;
        m_Endpoints.Add(row);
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
        // The dictionary serves as an ordered set. An address that occurs twice, such as a default
        // that is also built in, keeps its first place. Empty ones are left out later, in Started.
        foreach (var url in known)
            m_EndpointUrls.TryAdd(url, true);
    }

    protected override void Started()
    {
        foreach (var url in m_EndpointUrls.Keys.Where(static url => url.Length > 0))
            CreateEndpointEntry(url, isChecked: false);
    }
}
