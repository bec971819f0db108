namespace Korvane.Game.Infrastructure.Scheduler;

/// <summary>A moment of the UTC clock that comes again and again, to the minute.</summary>
public readonly record struct TimeSchedule
{
    private const int HoursPerDay = 24, MinutesPerHour = 60;

    private TimeSchedule(byte startHour, byte hourShift, byte minute, byte minuteShift) =>
        (StartHour, HourShift, Minute, MinuteShift) = (startHour, hourShift, minute, minuteShift);

    /// <summary>The hour from which the steps are counted, every day anew.</summary>
    public byte StartHour { get; }

    /// <summary>Hours from one match to the next; 0 never matches.</summary>
    public byte HourShift { get; }

    public byte Minute { get; }

    /// <summary>When not 0, every minute that it divides matches, whatever <see cref="Minute"/> says.</summary>
    public byte MinuteShift { get; }

    public bool IsValid => HourShift != 0 && StartHour < HoursPerDay && Minute < MinutesPerHour;

    /// <summary>The steps fit into a day and an hour, so that all pauses are equally long.</summary>
    public bool IsAligned => HourShift != 0 && HoursPerDay % HourShift == 0
        && (MinuteShift == 0 || MinutesPerHour % MinuteShift == 0);

    public static TimeSchedule Hourly(byte startHour, byte hourShift, byte minute = 0) => new(startHour, hourShift, minute, 0);
    public static TimeSchedule EveryHour(byte minute = 0) => new(0, 1, minute, 0);
    public static TimeSchedule Daily(byte hour, byte minute = 0) => new(hour, HoursPerDay, minute, 0);
    public static TimeSchedule EveryMinutes(byte minuteShift) => new(0, 1, 0, minuteShift);

    public bool Matches(DateTime utcTime)
    {
        var isMinute = MinuteShift != 0 ? utcTime.Minute % MinuteShift == 0 : utcTime.Minute == Minute;
        return HourShift != 0 && isMinute && (utcTime.Hour - StartHour + HoursPerDay) % HoursPerDay % HourShift == 0;
    }

    public override string ToString() => MinuteShift != 0
        ? $"every {MinuteShift}m"
        : $"every {HourShift}h from {StartHour:00}:{Minute:00} UTC";
}
