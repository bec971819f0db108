/*
 * Checks how TriggerDetector reports markers that come near, using real colliders in a physics
 * world. The detector starts far away, and MoveTo puts it somewhere and runs the host long enough
 * for contacts to be noticed. Its Shop handler writes to _events, and reading Events returns and
 * empties that list, so each check covers only what happened since the one before. Other classes
 * and sources are checked through their own handlers.
 */
using System.Numerics;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Quillon;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.Game.Tests.Triggers;

public sealed class TriggerDetectorTests : IDisposable
{
    /// <summary>
    /// Far enough from the markers, which stand at or near the origin, that nothing is detected
    /// before a test moves the detector.
    /// </summary>
    private static readonly Vector3 Away = new(50, 0, 0);

    private readonly TestHost _host = new();
    private readonly List<string> _events = [];
    private readonly TriggerDetector _detector;

    public TriggerDetectorTests()
    {
        // The physics world has to be there before the first collider joins the scene.
        _host.Host.Add(new PhysicsWorld(_host.Host));
        _detector = AddDetector(Away);
        var shops = _detector.GetHandler(typeof(Shop));
        shops.Changed += () => _events.Add("changed");
        shops.Added += _ => _events.Add("added");
        shops.Removed += _ => _events.Add("removed");
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_marker_with_two_colliders_comes_and_goes_once()
    {
        // The colliders are centred at 0 and 2. At 3.2 the detector is 1.2 from the second and out
        // of reach of the first, and at 1 it touches both. Entering or leaving one collider while
        // the other is still touched must not be reported.
        AddMarker<Shop>(new SphereCollider { IsTrigger = true, Center = new(2, 0, 0) });
        foreach (var x in (float[])[3.2f, 1, 3.2f, 50])
            MoveTo(new(x, 0, 0));

        Assert.Equal("changed added changed removed", Events);
    }

    [Fact]
    public void A_marker_that_is_switched_off_goes_at_once_and_comes_back()
    {
        var shop = AddMarker<Shop>();
        MoveTo(Vector3.Zero);
        shop.SetActive(false);
        // No frame has run since SetActive, so the removal is reported within that call.
        Assert.Equal("changed added changed removed", Events);

        // The host runs while the marker is off, so a second removal would show up in the next
        // check.
        _host.Run(0.1);
        shop.SetActive(true);
        _host.Run(0.1);
        Assert.Equal("changed added", Events);
    }

    [Fact]
    public void Each_exact_class_has_its_own_list()
    {
        AddMarker<Bakery>();
        MoveTo(Vector3.Zero);
        // Bakery derives from Shop, yet the Shop handler hears nothing of it.
        Assert.Equal("", Events);
        Assert.Equal(1, _detector.GetHandler(typeof(Bakery)).DetectedCount);
    }

    [Fact]
    public void What_another_detector_finds_stays_if_the_own_one_finds_it_too()
    {
        var (near, far) = (AddMarker<Shop>(), AddMarker<Shop>());
        // The marker is moved before the host first runs, so the detector at the origin doesn't
        // meet it there.
        far.Transform.Position = new(10, 0, 0);
        var car = AddDetector(Vector3.Zero);
        var trailer = AddDetector(far.Position);
        MoveTo(Vector3.Zero);
        Assert.Equal("changed added", Events);

        _detector.AddSource(car, [typeof(Shop)]);
        _detector.AddSource(trailer, [typeof(Shop)]);
        // Adding the trailer twice counts once, as a single RemoveSource is enough below. Of the
        // two markers only the far one is news, because the detector has found the near one
        // itself.
        _detector.AddSource(trailer, [typeof(Shop)]);
        // No frame has run since AddSource, so it takes over at once what the source has already
        // found.
        Assert.Equal("changed added", Events);

        _detector.RemoveSource(car);
        _detector.RemoveSource(trailer);
        Assert.Equal([near], _detector.GetHandler(typeof(Shop)).DetectedTriggers);
    }

    [Fact]
    public void Who_asks_late_hears_of_markers_that_are_near_already_in_the_order_of_their_coming()
    {
        // The one that is detected last is created first, so the expected order can't come from
        // creation. At the origin only the first is within reach; at 1 both are.
        var (second, first) = (AddMarker<Bakery>(), AddMarker<Bakery>());
        second.Transform.Position = new(2, 0, 0);
        MoveTo(Vector3.Zero);
        MoveTo(Vector3.UnitX);

        // This is the first request for the Bakery handler, made after both have been detected.
        Assert.Equal([first, second], _detector.GetHandler(typeof(Bakery)).DetectedTriggers);
    }

    [Fact]
    public void A_group_lists_class_by_class_and_tells_of_every_change()
    {
        AddMarker<Shop>().Object.Name = "shop";
        AddMarker<Bakery>().Object.Name = "bakery";
        // Bakery is named first here although the shop was created first, so the order of the map
        // follows this list.
        using var group = _detector.CreateGroupHandler([typeof(Bakery), typeof(Shop)]);
        var changes = 0;
        group.DetectedChanged += () => changes++;
        MoveTo(Vector3.Zero);

        Assert.Equal(["bakery", "shop"], group.GetDetectedTriggersMap().Keys.Select(key => key.Object.Name));
        Assert.Equal(2, changes);
    }

    /// <summary>Since the last time that somebody asked.</summary>
    private string Events
    {
        get
        {
            var events = string.Join(' ', _events);
            _events.Clear();
            return events;
        }
    }

    private TriggerDetector AddDetector(Vector3 position)
    {
        var detector = TriggerDetector.Build(new SphereCollider { Radius = 1 });
        // The position is set before the detector joins the scene, or it would start at the origin
        // among the markers.
        detector.Transform.Position = position;
        _host.Scene.Add(detector);
        return detector.Get<TriggerDetector>();
    }

    private T AddMarker<T>(Collider? second = null) where T : TriggerMarker, new()
    {
        // Marker, layer and colliders are complete before the object joins the scene, so physics
        // doesn't meet it half built.
        var marker = new GameObject { Layer = Layers.Trigger };
        marker.Add(new SphereCollider { IsTrigger = true });
        if (second is not null)
            marker.Add(second);
        marker.Add<T>();
        _host.Scene.Add(marker);
        return marker.Get<T>();
    }

    private void MoveTo(Vector3 position)
    {
        // The detector jumps, so markers between the two positions are not touched on the way.
        _detector.Transform.Position = position;
        _host.Run(0.1);
    }

    /// <summary>
    /// Left unsealed so that Bakery can derive from it, which the test of exact classes needs.
    /// </summary>
    private class Shop : TriggerMarker;

    private sealed class Bakery : Shop;
}
