/*
 * Reports statements that call something, get a task and let it go. The compiler hands each
 * expression statement to the check, possibly on several threads at once, so the check keeps no
 * state between calls.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Quillon.Rules;

/// <summary>Names tasks that are begun and dropped. The compiler passes over those behind "_ =", and over methods that only hand one on.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LostTasks : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor Lost = new(
        "QN0002", "Lost task", "Nobody would hear of a fault in this task: await it, or give it to FrameTasks.Detach", "Tasks", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(Lost);

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterOperationAction(Check, OperationKind.ExpressionStatement);
    }

    private static void Check(OperationAnalysisContext context)
    {
        // In "_ = Save()" the call is the assigned value, so that is what gets judged and
        // underlined.
        var operation = ((IExpressionStatementOperation)context.Operation).Operation;
        if (operation is ISimpleAssignmentOperation { Target: IDiscardOperation } dropped)
            operation = dropped.Value;
        // An awaited call is an await operation and passes, as does a task stored in a variable.
        // "file?.Save()" is a conditional access, hence the second kind. The name fits Task<T>
        // too, but not ValueTask.
        if (operation is IInvocationOperation or IConditionalAccessOperation
            && operation.Type is { Name: "Task", ContainingNamespace: { Name: "Tasks", ContainingNamespace.Name: "Threading" } })
            context.ReportDiagnostic(Diagnostic.Create(Lost, operation.Syntax.GetLocation()));
    }
}
