using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Interiors;

namespace Korvane.Game.Core.Teleport;

/// <summary>Takes the local player into a room, whatever they are doing. Every kind of room uses it.</summary>
public sealed class RoomEntrance(InteriorService interiors, PlayerStandstill standstill, ICameraService camera)
{
    private int _entries; // only the newest lets the player go

    /// <param name="findDoor">Where in the room people come in.</param>
    /// <exception cref="OperationCanceledException">A newer order has led elsewhere.</exception>
    public async Task<T> EnterAsync<T>(InteriorData data, Func<T, Transform> findDoor) where T : Component
    {
        standstill.Hold(this);
        var entry = ++_entries;
        try
        {
            return await interiors.LoadInteriorAsync<T>(data.SceneName!, data.SpawnPosition, room =>
            {
                if (!data.SpawnInPlace && entry == _entries)
                    standstill.Put(findDoor(room).Position, findDoor(room).Rotation);
                return Task.CompletedTask;
            });
        }
        finally
        {
            if (entry == _entries)
            {
                standstill.Release(this);
                camera.LookAhead();
            }
        }
    }
}
