#define ENABLE_DIAGNOSTICS_SERVER

using System.Net;
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Desktop;

/// <remarks>Calls to the <see cref="DiagnosticsServer"/> are only compiled in files that define this symbol.</remarks>
internal sealed partial class Workshop
{
    /// <summary>In pixels; a longer movement is not a tap.</summary>
    private const float LongestTap = 20;

    private bool m_IsListening;
    private string? m_Pressed;
    private Vector2 m_PressPosition;

    private void UpdateDiagnostics()
    {
        var wanted = DiagnosticsView.Wanted;
        var server = DiagnosticsServer.Instance;
        if (server == null)
        {
            if (!wanted.Listens && !wanted.RecordsTaps)
                return;
            DiagnosticsServer.OnAfterSceneLoadRuntimeMethod();
            server = DiagnosticsServer.Instance!;
            server.InitializeRegisteredObjects();
        }
        if (wanted.Listens != m_IsListening)
            Listen(server, wanted);
        if (wanted.RecordsTaps && !server.IsCurrentlyRecordingTaps)
            server.StartRecordingTaps();
        else if (!wanted.RecordsTaps && server.IsCurrentlyRecordingTaps)
            server.StopRecordingTaps();
        server.UpdateJournal();
        RecordTap(server);
    }

    private void Listen(DiagnosticsServer server, DiagnosticsView.Orders wanted)
    {
        m_IsListening = wanted.Listens;
        if (!m_IsListening)
        {
            server.Stop();
            return;
        }
        try
        {
            server.InitializeWebServer();
            server.Run();
        }
        catch (HttpListenerException fault)
        {
            Log.Warning($"Nobody can ask for diagnostics: {fault.Message}");
            // A listener that has failed to start cannot be used again. This creates a new one for the next attempt.
            server.Stop();
            wanted.Listens = m_IsListening = false;
        }
    }

    /// <summary>Remembers the target of the press, which may be gone when the finger is released.</summary>
    private void RecordTap(DiagnosticsServer server)
    {
        var pointer = Runtime.Input.Pointer;
        if (pointer.WentDown)
            (m_Pressed, m_PressPosition) = (FindTarget(pointer.Position), pointer.Position);
        if (!pointer.WentUp || m_Pressed is not { } name)
            return;
        if (Vector2.Distance(pointer.Position, m_PressPosition) <= LongestTap)
            server.RecordTap(name);
        m_Pressed = null;
    }

    private string? FindTarget(Vector2 position)
    {
        if (Runtime.Pointers.FindAt(position) is { } hit)
        {
            var control = hit.Target.FindAbove<Control>();
            return WorkshopPanels.Have(hit.Target) ? null
                : control == null ? hit.Target.Name
                : control.SceneObject.Name;
        }
        var camera = Runtime.Drawing.MainCamera;
        return camera == null ? null
            : Runtime.Physics.Cast(camera.ScreenToWorld(new Vector3(position, 0)).AsVector2(), Vector2.Zero)?.Collider.SceneObject.Name;
    }
}
