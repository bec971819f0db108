/*
 * Grades the picture with two post-processing volumes that hang under one root object. The main
 * volume takes a whole profile, while the contrast volume is driven by a percentage. Both are
 * created in the constructor, so profile, priority and contrast can be set before Initialize puts
 * the root into the active scene. Other code hears of a new profile, and of contrast turning on or
 * off, through published messages.
 */
using Korvane.Game.Infrastructure.Camera.PostFX.ExposureEffect;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon.Messaging;
using Quillon.Rendering;

namespace Korvane.Game.Infrastructure.Camera.PostFX.Volume;

public sealed class VolumeService : IVolumeManager, IGameScopeInitializable, IDisposable
{
    public enum VolumeTypes
    {
        None = 0,
        Main = 1,
        Contrast = 2,
    }

    private readonly SceneManager _scenes;
    private readonly IPublisher<VolumeServiceMessage> _volumeServicePublisher;
    private readonly IPublisher<ExposureEffectMessage> _exposureEffectPublisher;
    private readonly GameConfig<VolumeConfig> _config;
    private readonly GameObject _root = new("VOLUMES");
    private readonly Dictionary<VolumeTypes, PostVolume> _volumesMap;

    public VolumeService(GameConfig<VolumeConfig> config, SceneManager scenes, IPublisher<VolumeServiceMessage> volumeServicePublisher,
        IPublisher<ExposureEffectMessage> exposureEffectPublisher)
    {
        (_scenes, _volumeServicePublisher, _exposureEffectPublisher, _config) = (scenes, volumeServicePublisher, exposureEffectPublisher, config);
        // The root comes from a field initializer and so exists before AddVolume makes it the
        // parent. None has no entry here, so SetVolumePriority throws for it.
        _volumesMap = new()
        {
            [VolumeTypes.Main] = AddVolume("MainVolume"),
            [VolumeTypes.Contrast] = AddVolume("ContrastVolume"),
        };
    }

    public float CurrentContrastValue { get; private set; }
    public float MaxContrastValue => _config.Value.MaxContrast;

    public void Initialize() => _scenes.Active.Add(_root);

    public void Dispose() => _root.Destroy();

    public void SetVolumeProfile(PostProfile profile)
    {
        _volumesMap[VolumeTypes.Main].Profile = profile;
        _volumeServicePublisher.Publish(new(profile));
    }

    public void SetVolumePriority(VolumeTypes type, int priority) => _volumesMap[type].Priority = priority;

    public void SetContrastValue(float value, float endValue)
    {
        if (value == CurrentContrastValue)
            return;

        var wasEnabled = CurrentContrastValue != 0;
        CurrentContrastValue = value;
        // Percent becomes a factor around 1: a value of 8 gives 1.08, and 0 gives the plain 1.
        _volumesMap[VolumeTypes.Contrast].Profile.Contrast = 1 + value / 100;
        // Publishes only when contrast leaves or reaches zero: 0 to 3 sends true, 3 to 5 nothing,
        // 5 to 0 false.
        if (wasEnabled != (value != 0))
            _exposureEffectPublisher.Publish(new(!wasEnabled));
    }

    private PostVolume AddVolume(string name)
    {
        var thing = new GameObject(name);
        thing.SetParent(_root);
        return thing.Add(new PostVolume());
    }
}
