using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Interiors;
using Quillon;
using Quillon.Scopes;

namespace Korvane.Game.Meta.PublicRooms;

/// <summary>The rooms behind the doors of shops and offices.</summary>
public sealed class PublicRoomService(InteriorService interiors, PlayerStandstill standstill, ICameraService camera)
    : IInteriorHandler, IScopeStart
{
    public bool KeepLoadedOnExit => false;

    public void OnScopeStart() => interiors.RegisterHandler(EDimensionType.Waiting, this);

    public void InteriorEnter(InteriorData data) => EnterAsync(data).Forget();

    public void InteriorExit()
    {
    }

    private async Task EnterAsync(InteriorData data)
    {
        standstill.Hold(this);
        try
        {
            await interiors.LoadInteriorAsync<PublicRoom>(data.SceneName!, data.SpawnPosition, room =>
            {
                if (!data.SpawnInPlace)
                    standstill.Put(room.EnterPoint.Position, room.EnterPoint.Rotation);
                return Task.CompletedTask;
            });
        }
        finally
        {
            standstill.Release(this);
            camera.LookAhead();
        }
    }
}
