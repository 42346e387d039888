namespace Murrel;

/// <summary>A job that gives something.</summary>
public sealed class Job<T> : Job
{
    readonly Action? _work;
    readonly Func<T> _complete;

    /// <inheritdoc cref="Job(Action?, Action?, bool)"/>
    public Job(Action? work, Func<T> complete, bool inOrder = false) : base(inOrder)
    {
        _work = work;
        _complete = complete;
        Begin();
    }

    /// <summary>Set when the job is finished.</summary>
    public T? Result { get; private set; }

    protected override bool HasWork => _work is not null;

    protected override void Work() => _work!();

    protected internal override void Complete() => Result = _complete();
}
