using Jitter2;
using Jitter2.Collision.Shapes;

namespace Quillon.Physics.Solver;

/// <summary>
/// The solver's handling of contacts is compiled when two bodies first touch, which held up that frame by 25 ms: in somebody's
/// first crash. Here two of them touch on any thread before that.
/// </summary>
public static class FirstTouch
{
    public static void Rehearse()
    {
        using var world = new World();
        for (var i = 0; i < 2; i++)
        {
            var body = world.CreateRigidBody();
            body.AddShape(new BoxShape(1));
            body.Position = new(0, i * 0.9f, 0);
        }

        for (var step = 0; step < 2; step++)
            world.Step(1 / 60f, multiThread: false);
    }
}
