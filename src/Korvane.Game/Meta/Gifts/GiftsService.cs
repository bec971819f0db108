using Quillon.Interface;

namespace Korvane.Game.Meta.Gifts;

/// <summary>A gift, ready to be shown.</summary>
/// <param name="IsWrongGenderClothes">The character can't wear it.</param>
public sealed record PreparedGiftData(uint Id, string Text, Picture? Icon, bool IsWrongGenderClothes);

public abstract class GiftsService
{
    /// <summary>Those that wait.</summary>
    public abstract uint GiftsCount { get; }

    public abstract void LoadGifts(Action<PreparedGiftData[]> onGiftsLoaded);

    /// <summary>Answers with those that are left.</summary>
    public abstract void UseGift(uint giftId, Action<PreparedGiftData[]> onGiftsLoaded);
}
