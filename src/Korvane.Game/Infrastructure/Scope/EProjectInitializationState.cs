/*
 * Numbers the steps of the project's initialization from 1, so the default value 0 names none.
 */
namespace Korvane.Game.Infrastructure.Scope;

public enum EProjectInitializationState
{
    CheckClientVersion = 1,
    InitializeAddressables = 2,
    LoadLocalization = 3,
    InitializeLocalization = 4,
    LoadBundles = 5,
    WaitLoadingAddressables = 6,
    InitializeNetwork = 7,
    InitializeConfigs = 8,
    DetectDeviceGraphics = 9,
    WarmUpShaders = 10,
}
