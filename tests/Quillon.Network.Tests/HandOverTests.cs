/*
 * Tests that a networked object can pass from one client to another while messages are still under
 * way. The constructor sets up a server, two clients and a cart; the tests hand the cart over with
 * Push and compare the clients' own copies through Copy. What the server logs meanwhile gathers in
 * _complaints, which has to stay empty unless a client moves what it never owned.
 */
using System.Numerics;

namespace Quillon.Network.Tests;

/// <summary>A cart that one client after the other pushes along, on a line that is slow enough for messages to cross.</summary>
public sealed class HandOverTests : IDisposable
{
    private readonly TestWorld _world = new();
    private readonly List<string> _complaints = [];
    private readonly NetworkObject _cart;

    public HandOverTests()
    {
        _world.AddClient();
        _world.Run(30); // so that the clocks of the two differ
        _world.AddClient();
        _cart = _world.Server.Spawn(TestWorld.Walker);
        // The delay starts after the spawn, and one more second runs under it before a test
        // begins. The log is joined last, which keeps entries from the setup out of _complaints.
        _world.Faults = new LinkFaults { DelaySeconds = 0.1 };
        _world.Run(1);
        _world.Server.Host.Log.Written += entry => _complaints.Add(entry.Text);
    }

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData(0, 1, false)]
    [InlineData(1, 0, false)]
    [InlineData(0, 1, true, Label = "the old owner never answers a teleport")]
    public void The_new_owner_moves_it_for_everybody_and_nobody_complains(int first, int second, bool isTeleported)
    {
        Push(first);
        if (isTeleported)
            _cart.Object.Get<NetworkTransform>().ServerTeleport(new Vector3(50, 0, 0));
        Push(second);
        _world.Run(2);

        Assert.Equal(Copy(second).Position.X, _cart.Transform.Position.X, 0.01f);
        Assert.Equal(Copy(second).Position.X, Copy(first).Position.X, 0.01f);
        Assert.Empty(_complaints);
    }

    [Fact]
    public void Who_loses_it_does_not_see_it_jump_back_to_where_it_was_taken_over()
    {
        Push(0);
        Push(1);
        var left = Copy(1).Position.X;

        _world.Server.SetOwner(_cart, null);
        for (var i = 0; i < 60; i++)
        {
            _world.Frame();
            // The copy may slip back by 2 at most and never move on. Its push took up to 120 steps
            // of 0.1, so a jump back to the start of it would fall out of this range.
            Assert.InRange(Copy(1).Position.X, left - 2, left);
        }
    }

    [Fact]
    public void Who_never_had_it_is_still_reported()
    {
        Push(0);
        // Only client 1 is told that it is the owner; for the server that is still client 0.
        _world.Server.Connections[1].Send(new ChangeOwnerMessage(_cart.NetId, SpawnFlags.IsOwner)); // as if it cheated

        _world.Run(1);

        Assert.Contains(_complaints, static text => text.EndsWith("which it does not own"));
    }

    private Transform Copy(int client) => _world.Clients[client].Objects[_cart.NetId].Transform;

    private void Push(int client)
    {
        _world.Server.SetOwner(_cart, _world.Server.Connections[client]);
        for (var i = 0; i < 120; i++)
        {
            // Any client whose copy says it is the owner pushes, not just the new one. Because of
            // the delay the old owner goes on for some frames after SetOwner, and those late moves
            // are what the tests are about.
            foreach (var pusher in _world.Clients)
            {
                if (pusher.Objects[_cart.NetId] is { IsOwned: true } owned)
                    owned.Transform.Position += new Vector3(0.1f, 0, 0);
            }

            _world.Frame();
        }
    }
}
