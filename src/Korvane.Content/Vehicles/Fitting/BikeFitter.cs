using Korvane.Content.City;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;
using Quillon;
using Quillon.Physics;

namespace Korvane.Content.Vehicles.Fitting;

internal static class BikeFitter
{
    public static void Fit(GameObject root, Vehicle vehicle)
    {
        var (model, handling) = (vehicle.Model, vehicle.Model.Handling);
        root.Add(new MeshCollider { Vertices = vehicle.Hull });
        var rig = root.Add(new MotoRigData
        {
            FrontWheel = vehicle.Wheels[0],
            RearWheel = vehicle.Wheels[1],
            Fork = vehicle.Steering!,
            FrontWheelRadius = model.WheelRadius,
            RearWheelRadius = model.WheelRadius,
            FrontLocalAnchor = vehicle.Wheels[0].LocalPosition,
            RearLocalAnchor = vehicle.Wheels[1].LocalPosition,
            CenterOfMassOffset = handling.CenterOfMass,
            Mass = handling.Mass,
        });
        root.Add(new MotoModel { Rig = rig, Tuning = MotoHandlings.TuningOf(model), Grounds = Ground.Grips });
    }
}
