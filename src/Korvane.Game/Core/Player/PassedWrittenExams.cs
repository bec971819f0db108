/*
 * Keeps the exam types a player has passed as a set, so adding one twice or removing an absent one
 * changes nothing.
 */
using Korvane.Game.Meta.WrittenExam;

namespace Korvane.Game.Core.Player;

public sealed class PassedWrittenExams
{
    private readonly HashSet<ELicenseExamType> _passed = [];

    public bool IsPassed(ELicenseExamType exam) => _passed.Contains(exam);
    public void AddPassedExam(ELicenseExamType exam) => _passed.Add(exam);
    public void RemovePassedExam(ELicenseExamType exam) => _passed.Remove(exam);
}
