/*
 * Keeps one name pin for each player, with its label beside it so that SetNickname can change the
 * text without building a new pin. Font, heights and reach are read from the config when a name is
 * added, so Initialize belongs before AddNickname.
 */
using Korvane.Game.Core.Nickname;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>The names over the heads of others.</summary>
public sealed class NicknamesView : BaseView
{
    private readonly Dictionary<uint, (WorldPin Pin, Label Text)> _nicknames = [];
    private NicknamesConfig _config = new();

    public void Initialize(NicknamesConfig config) => _config = config;

    /// <summary>Instead of the one that the player has.</summary>
    public void AddNickname(NicknameInfo info)
    {
        // Without this the old pin would stay on screen with no entry left to remove it by.
        RemoveNickname(info.PlayerId);
        var text = new Label
        {
            UsesMarkup = true, Size = _config.FontSize, Weight = FontWeight.SemiBold, TextAlign = 0.5f,
            Glow = Color.Black.WithAlpha(0.7f), Place = Place.Center(),
        };
        // Offset and Rise together reach MaxHeight: heights of 1 and 1.5 give 1 and 0.5.
        var pin = new WorldPin
        {
            Target = info.FollowTransform, Offset = Vector3.UnitY * _config.MinHeight, Rise = _config.MaxHeight - _config.MinHeight,
            Reach = _config.MaxDistance, HidesBehindWalls = true, Words = text, RisesAbove = true,
        };
        pin.Add(text);
        Add(pin);
        // Stored before SetNickname, which looks the label up here and ignores unknown players.
        _nicknames[info.PlayerId] = (pin, text);
        SetNickname(info.PlayerId, info.Nickname);
        _ = pin.PreferredSize; // the letters are set now, and not when somebody comes into view
    }

    public void SetNickname(uint playerId, string nickname)
    {
        if (_nicknames.TryGetValue(playerId, out var shown))
            shown.Text.Text = nickname;
    }

    public void RemoveNickname(uint playerId)
    {
        if (_nicknames.Remove(playerId, out var shown))
            shown.Pin.Object.Destroy();
    }

    public void Clear()
    {
        foreach (var playerId in _nicknames.Keys.ToArray())
            RemoveNickname(playerId);
    }
}
