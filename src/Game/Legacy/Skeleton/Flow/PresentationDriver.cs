/*
 * Gives presentation drivers a base type of their own, adding no members to Driver.
 */
namespace Ostrel.Core.Presentation.Abstractions;

public abstract class PresentationDriver<TIn, TOut> : Flow.Abstractions.Driver<TIn, TOut>;
