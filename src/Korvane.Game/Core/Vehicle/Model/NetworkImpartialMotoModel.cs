using Korvane.Game.Core.Vehicle.Moto.CustomMoto;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>A motorcycle's model, and how the server wants it to ride.</summary>
public sealed partial class NetworkImpartialMotoModel : NetworkVehicleModel
{
    [SyncVar(nameof(OnControlDataChanged))] public partial MotoControlData ControlData { get; private set; }

    public override int MaxSpeed => (int)MathF.Round(ControlData.EngineData.MaxSpeed);

    /// <summary>Without sound data from the server it rides as it did before.</summary>
    public void ApplyControlData()
    {
        if (ControlData.IsUsable)
            Object.Get<BaseMotoController>().SetControlData(ControlData);
    }

    private void OnControlDataChanged(MotoControlData before, MotoControlData now)
    {
        if (Object.Find<IVehicle>() is { IsInitialized: true })
            ApplyControlData();
    }
}
