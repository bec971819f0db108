using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.CreationRoom;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Menu;

namespace Korvane.Game.UI.CreationRoom;

public sealed class CreationRoomPresenter(CreationRoomService room, IViewService views)
    : Presenter<CreationRoomView>(views.GetViewProvider<CreationRoomViewProvider>())
{
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        room.Opened += Screen.Show;
        room.Submitted += Screen.Hide;
        room.Cancelled += Screen.Hide;
    }

    public override void Dispose()
    {
        room.Opened -= Screen.Show;
        room.Submitted -= Screen.Hide;
        room.Cancelled -= Screen.Hide;
        base.Dispose();
    }

    protected override void Attach(CreationRoomView view)
    {
        view.LookChanged += Change;
        view.RotationRequested += room.Rotate;
        view.SubmitRequested += room.Submit;
        view.BackRequested += room.Cancel;
        view.Fill(room.Config, room.Look);
    }

    protected override void Detach(CreationRoomView view)
    {
        view.LookChanged -= Change;
        view.RotationRequested -= room.Rotate;
        view.SubmitRequested -= room.Submit;
        view.BackRequested -= room.Cancel;
    }

    private void Change(LookChoice look, EGeometry part)
    {
        room.Regard(part);
        room.Change(look);
        View!.Fill(room.Config, room.Look);
    }
}
