/*
 * Feeds every frame's time to the graph, but rewrites the figures only four times a second at
 * most. Phase times come from the report as they are, while allocations and network traffic are
 * differences between running counters and what was remembered at an earlier refresh. The frame
 * count and the last time are therefore reset only after all figures are shown.
 */
using Korvane.Game.Core.Props.Destructible;
using Korvane.Game.UI.Design;
using Korvane.Measuring;
using Quillon;
using Quillon.Interface;
using Quillon.Network;

namespace Korvane.Overlay;

/// <summary>Time by phase, memory, drawing and network. It allocates nothing, or it would measure itself.</summary>
internal sealed class FramePanel : Column, IUpdate
{
    private const double RefreshSeconds = 0.25, Kilo = 1024, Mega = Kilo * Kilo;

    private readonly FrameReport _report;
    private readonly FrameGraph _graph = new();
    /// <summary>
    /// In the order of FrameReport.Names, which the report's arrays must share, as one index serves
    /// them all.
    /// </summary>
    private readonly Figure[] _phases = Array.ConvertAll(FrameReport.Names, name => new Figure(name, countsBytes: true));
    private readonly Figure _rate = new("Frames a second"), _slowest = new("Slowest lately");
    private readonly Figure _allocated = new("Allocated a frame"), _heap = new("Managed heap"), _collections = new("Collections");
    private readonly Figure _calls = new("Draw calls"), _triangles = new("Triangles");
    private readonly Figure _roundTrip = new("Round trip"), _received = new("Received"), _sent = new("Sent"), _objects = new("Objects in sight");
    private readonly Figure _knocked = new("Knocked over");
    private readonly Column _network;
    private PropActivationService? _props; // null outside the city
    /// <summary>
    /// Starts as a copy of the report's counters, so that the first refresh leaves out what was
    /// allocated before this panel existed.
    /// </summary>
    private readonly long[] _lastAllocated;
    private int _frames; // since the last refresh
    private (double Time, long Received, long Sent) _last;

    public FramePanel(FrameReport report) : base(padding: 10)
    {
        (_report, _lastAllocated) = (report, [.. report.Allocated]);
        (Place, Width, Surface, BlocksPointer) = (Place.TopLeft(12, 12), 280, Surfaces.Solid, false);
        Add([_rate, _slowest, new Spacer(4), _graph, Section("Phases", _phases), Section("Memory", _allocated, _heap, _collections)]);
        Add([Section("Drawing", _calls, _triangles), Section("Props", _knocked), _network = Section("Network", _roundTrip, _received, _sent, _objects)]);
    }

    public void Update(float delta)
    {
        // Counted before the check below, so it is at least 1 where the bytes are divided by it.
        _frames++;
        _graph.Add((float)_report.LastMilliseconds);
        if (Host.Time.RealTime - _last.Time < RefreshSeconds)
            return;

        ShowPhases();
        _heap.Show(GC.GetTotalMemory(forceFullCollection: false) / Mega, "0", " MB");
        // Collections of older generations count here too, since each includes generation 0.
        _collections.Show(GC.CollectionCount(0), "0");
        _calls.Show(_report.CallsPerFrame, "0");
        _triangles.Show(_report.TrianglesPerFrame, "#,0");
        // The search runs again only while there is no service or the one found has been
        // destroyed, as after leaving the city.
        if (_props is null or { Object.IsDestroyed: true })
            _props = Host.Scenes.Find<PropActivationService>();
        _knocked.Show(_props?.KnockedCount ?? 0, "0");
        // Needs the old time for its rates, so it must come before the time is replaced.
        ShowNetwork();
        (_last.Time, _frames) = (Host.Time.RealTime, 0);
    }

    private void ShowPhases()
    {
        // Not quite zero, so that the divisions below hold even if no phase took time. Phases of 4
        // and 12 ms get shares of 0.25 and 0.75, and a rate of 62.
        var (total, bytes) = (0.001, 0L);
        for (var i = 0; i < _phases.Length; i++)
            total += _report.Milliseconds[i];
        for (var i = 0; i < _phases.Length; i++)
        {
            _phases[i].Show(_report.Milliseconds[i], "0.00", " ms");
            _phases[i].ShowBytes((_report.Allocated[i] - _lastAllocated[i]) / (double)_frames);
            bytes += _report.Allocated[i] - _lastAllocated[i];
            // Remembered only after both differences above have been taken.
            _lastAllocated[i] = _report.Allocated[i];
            _phases[i].Share = (float)(_report.Milliseconds[i] / total);
        }

        _allocated.Show(bytes / (double)_frames, "#,0", " B");
        _rate.Show(1000 / total, "0");
        // The slowest of all the frames in the graph, not just of those since the last refresh.
        _slowest.Show(_graph.Slowest, "0.0", " ms");
    }

    private void ShowNetwork()
    {
        _network.Visible = Host.TryGet<NetworkClient>(out var client) && client.IsActive;
        if (!_network.Visible)
            return;

        _roundTrip.Show(client.RoundTripTime * 1000, "0", " ms");
        _objects.Show(client.Objects.Count, "0");
        // Without a connection the last rates stay on display and the remembered counters stay as
        // they are.
        if (client.Connection is not { } line)
            return;

        // At least RefreshSeconds, because Update returns earlier otherwise; so it is never zero.
        var seconds = Host.Time.RealTime - _last.Time;
        // If a counter is lower than the one remembered, the rate shows 0 instead of a negative
        // number.
        _received.Show(Math.Max(line.BytesReceived - _last.Received, 0) / Kilo / seconds, "0.0", " KB/s");
        _sent.Show(Math.Max(line.BytesSent - _last.Sent, 0) / Kilo / seconds, "0.0", " KB/s");
        (_last.Received, _last.Sent) = (line.BytesReceived, line.BytesSent);
    }

    private static Column Section(string name, params Figure[] figures) => new(padding: new Edges(0, 8, 0, 0))
    {
        new Row(padding: new Edges(4, 1)) { new Label { Text = name, Role = TextRole.Strong, Size = 12, Color = Palette.Accent } },
        figures,
    };
}
