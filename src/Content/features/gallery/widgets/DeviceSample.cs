/*
 * Draws a phone on the card and prepares, for each kind of device, a page edge and a heart
 * position that leave room for the notch. These sit in a template that is never shown on the card
 * itself; two maps in the bundle link each device to its pair. The offsetter and the positioner
 * use the maps to move the real page and heart, and DeviceInfo joins both with the dropdown and
 * the text.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Phone whose page and heart make room for the camera when a model with a camera notch is selected.</summary>
internal sealed class DeviceSample() : WidgetSample("Device")
{
    /// <summary>
    /// Names under which the two maps are stored in the bundle.
    /// </summary>
    private const string Edges = "device_edges", Places = "device_places";
    private const float PhoneWidth = 324, PhoneHeight = 70;

    /// <summary>Width of the camera notch at the left edge.</summary>
    private static readonly (DeviceCategory Device, float Inset)[] s_Devices =
        [(DeviceCategory.Other, 0), (DeviceCategory.iPhoneX, 70), (DeviceCategory.AndroidInset, 35)];

    public override void Add(Pane card, ContentBuild build)
    {
        var bundle = build.Bundle("bundle_gallery");
        var phone = card.Tray(new Rect(24, 200, PhoneWidth, PhoneHeight));
        var page = phone.Layer("Page");
        page.Fill("sheet");
        var heart = phone.Picture("icon-heart", 40, PhoneHeight / 2).SceneObject;

        // Has the same size as the tray, so that edges and positions measured here also fit the
        // phone.
        var layouts = Pane.Template("device_layouts", build.Kit, PhoneWidth, PhoneHeight);
        var edges = new List<DeviceRectOffset>();
        var places = new List<DevicePosition>();
        foreach (var (device, inset) in s_Devices)
        {
            var edge = layouts.Layer($"Page {device}").Transform;
            // Moves only the left edge. An inset of 70 leaves 254 of the page's 324 units of
            // width, and the heart moves by the same amount, from 40 to 110.
            edge.OffsetMin = new Vector2(inset, 0) * Pane.Unit;
            edges.Add(new() { m_Category = device, m_AlternateOffset = edge });
            places.Add(new()
            {
                m_Category = device, m_AlternatePosition = layouts.Point($"Heart {device}", 40 + inset, PhoneHeight / 2).Object,
            });
        }
        // Added once all devices have their layers and points, since the maps refer to objects
        // inside this template.
        bundle.Add(layouts.Object.Name, layouts.Object);

        var offsetter = card.Object.AddComponent<DeviceRectOffsetter>();
        offsetter.m_OffsetMap = bundle.Add(Edges, new DeviceRectOffsetMap { m_Devices = [.. edges] });
        // The real page is moved, while the layers of the template only supply the values.
        offsetter.m_TransformsToOffset = [page.Transform];
        var positioner = card.Object.AddComponent<DeviceLocalPositioner>();
        positioner.m_OffsetMap = bundle.Add(Places, new DevicePositionMap { m_Devices = [.. places] });
        positioner.m_TransformsToPosition = [heart];
        // Takes the two components made above, so it is set up after them.
        var info = card.Object.AddComponent<DeviceInfo>();
        (info.m_ApplyToOffsetter, info.m_ApplyToPositioner) = (offsetter, positioner);
        info.m_InfoText = card.Label("…", TextStyle.Small, new Rect(24, 120, PhoneWidth, 76));
        info.m_DeviceModels = card.Dropdown(new Rect(24, 50, PhoneWidth, 56));
    }
}
