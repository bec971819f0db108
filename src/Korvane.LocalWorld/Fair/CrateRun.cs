using System.Numerics;
using Korvane.Content.City;
using Korvane.Game.Core.Triggers;
using Korvane.LocalWorld.Console;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Travel;
using Korvane.LocalWorld.Triggers;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fair;

/// <summary>A run along the lane from stop to stop. At the last one somebody has to stand still for a while.</summary>
public sealed class CrateRun(ConsoleWords words, PlayerTriggers triggers, Travels travels) : IScopeStart
{
    private const float Radius = 2;
    private const int ReportsToFinish = 20;
    private const string Stop = "crate_run";

    private static readonly (float X, ETriggerType Type)[] Stops =
    [
        (-2755, ETriggerType.Default), (-2800, ETriggerType.DefaultWithNoBottom),
        (-2850, ETriggerType.LocalInteraction), (-2750, ETriggerType.Default),
    ];

    public void OnScopeStart() => words.Add("run", "run: from stop to stop along Fair Lane", call => Show(call.Player, 0));

    private void Show(WorldPlayer player, int stop)
    {
        var isLast = stop == Stops.Length - 1;
        var reports = 0;
        var place = travels.FindStreet(new(Stops[stop].X, FairLane.Booths[0].Visitor.Y - 3.6f));
        triggers.Add(player, new TriggerNetworkData(Stop, place, Stops[stop].Type, Radius, Retry: isLast), () =>
        {
            if (!isLast)
                Show(player, stop + 1);
            else if (++reports == ReportsToFinish)
                triggers.Remove(player, Stop);
        });
    }
}
