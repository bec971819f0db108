using System.Reflection;
using System.Runtime.CompilerServices;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Quillon.Physics.Solver;

/// <summary>
/// The solver's pools and lists begin empty and grow in the middle of steps, and it has no setting for that. So room is made behind
/// its back. Should a new version rename one of these fields, every test of this room fails.
/// </summary>
internal static class SolverReserve
{
    public const int Contacts = 512; // in a busy street
    public const int ShapesOfThing = 8;

    private const int ContactsOfBody = 16, BodiesOfIsland = 7, Islands = 32, ShapesOfBlock = 128;

    public static void Make(World solver)
    {
        for (var i = 0; i < Contacts; i++)
            ArbiterPool(solver).Push(NewArbiter());
        for (var i = 0; i < Islands; i++)
            IslandPool(solver).Push(WithRoom(new Island()));
        foreach (var shard in (Dictionary<ArbiterKey, Arbiter>[])Field(Field(solver, "arbiters"), "dictionaries"))
            shard.EnsureCapacity(Contacts / 4);
    }

    public static void Make(RigidBody body)
    {
        ContactsOf(body).EnsureCapacity(ContactsOfBody);
        ConnectionsOf(body).EnsureCapacity(ContactsOfBody);
        WithRoom(body.Island);
    }

    /// <summary>For as many shapes as will be added. A handful of houses has a hundred, and the next one that takes the body over a few more.</summary>
    public static void Make(RigidBody body, int shapes) => ShapesOf(body).EnsureCapacity(Math.Max(shapes, shapes > ShapesOfThing ? ShapesOfBlock : ShapesOfThing));

    private static Island WithRoom(Island island)
    {
        BodiesOf(island).EnsureCapacity(BodiesOfIsland);
        return island;
    }

    private static object Field(object owner, string name) =>
        owner.GetType().GetField(name, BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(owner)!;

    [UnsafeAccessor(UnsafeAccessorKind.Constructor)]
    private static extern Arbiter NewArbiter();

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "arbiterPool")]
    private static extern ref Stack<Arbiter> ArbiterPool(World solver);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "islandPool")]
    private static extern ref Stack<Island> IslandPool(World solver);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "InternalShapes")]
    private static extern ref List<RigidBodyShape> ShapesOf(RigidBody body);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "InternalContacts")]
    private static extern ref HashSet<Arbiter> ContactsOf(RigidBody body);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "InternalConnections")]
    private static extern ref List<RigidBody> ConnectionsOf(RigidBody body);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "InternalBodies")]
    private static extern ref HashSet<RigidBody> BodiesOf(Island island);
}
