/*
 * Checks that a ring of pooled bullet holes recovers when the object that carried some of them is
 * destroyed.
 */
using Korvane.Game.Infrastructure.SurfaceDetector;
using Quillon;
using Quillon.Testing;

namespace Korvane.Game.Tests.Weapons;

public sealed class ImpactMarkTests
{
    [Fact]
    public void Where_a_car_has_taken_its_bullet_holes_along_the_next_one_gets_as_many()
    {
        using var test = new TestHost();
        var (holder, car) = (new GameObject("Marks"), new GameObject("Car"));
        test.Scene.Add(holder);
        test.Scene.Add(car);
        var pool = new CircularVFXPool(new Template("Hole", static () => new GameObject("Hole").Add(new PoolObject(30)).Object), holder, capacity: 5);
        var old = pool.Get();
        // Together with the old hole these four fill the capacity of 5. As children of the car
        // they are destroyed with it, which leaves four dead places in the ring.
        for (var i = 0; i < 4; i++)
            pool.Get().SetParent(car);
        car.Destroy();

        GameObject[] next = [.. Enumerable.Range(0, 4).Select(_ => pool.Get())];
        Assert.Equal(4, next.Distinct().Count(static hole => !hole.IsDestroyed));
        // The four dead places are refilled first; the old hole is reused when its own turn comes,
        // at the fifth request.
        Assert.DoesNotContain(old, next);
        Assert.Same(old, pool.Get());
    }
}
