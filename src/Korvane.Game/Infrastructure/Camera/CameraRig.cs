/*
 * Puts the real camera, the director, the listener and a virtual camera for each type on a single
 * object. CameraService adds that object to the scene, gets its parts by their class and switches
 * between the cameras by their key. The kind of camera behind a key matters: Ragdoll has to be an
 * OrbitCamera, and Car and the types in CameraSides have to be FollowCameras, because their users
 * cast them.
 */
using Quillon.Audio;
using Quillon.Rendering;

namespace Korvane.Game.Infrastructure.Camera;

/// <summary>The game's eye and ear, with a way to look for each <see cref="ECameraType"/>. Distances are in metres.</summary>
internal static class CameraRig
{
    /// <summary>
    /// These are starting values. CameraPreferences and SetOrbit overwrite some of them later, such
    /// as the distance, the side and the field of view.
    /// </summary>
    public static GameObject Build(CameraConfig config)
    {
        var rig = new GameObject("Camera");
        rig.Add<Quillon.Rendering.Camera>();
        rig.Add(new CameraDirector { BlendSeconds = 0.35f });
        rig.Add<AudioListener>();
        rig.Add(new StateDriveCameraBehaviour
        {
            Cameras = new Dictionary<ECameraType, VirtualCamera>
            {
                [ECameraType.Player] = rig.Add(new FollowCamera
                {
                    Distance = config.MaxRadius, LeastDistance = 0.8f, TurnShare = 0.15f, ShoulderWidth = 0.55f, ShoulderHeight = 0.05f, ChangesShoulder = true, EntersHouses = true,
                }),
                [ECameraType.Car] = rig.Add(new FollowCamera { Distance = 5.5f, ShoulderWidth = 0, ShoulderHeight = 0, EntersHouses = true, LeastFacing = 0.2f }),
                [ECameraType.Weapon] = rig.Add(new FollowCamera
                {
                    Distance = 1.15f, ShoulderWidth = 0.7f, ShoulderHeight = 0.12f, FieldOfView = 45,
                }),
                [ECameraType.WeaponHipAim] = rig.Add(new FollowCamera { Distance = 1.8f, ShoulderWidth = 0.6f, ShoulderHeight = 0.05f }),
                [ECameraType.Ragdoll] = rig.Add(new OrbitCamera { Distance = 3.5f, Height = 0, Pitch = 32, PitchRange = (config.MinPitch, config.MaxPitch) }),
                [ECameraType.Npc] = rig.Add(new FollowCamera { Distance = 0, ShoulderWidth = 0, ShoulderHeight = 0, FieldOfView = 40 }),
            },
        });
        return rig;
    }
}
