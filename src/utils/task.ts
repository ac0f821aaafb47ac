import { useEffect, useState } from 'react';
import eventBus from './event';
import { throttle } from './guards';
import { startTimer } from './timers';

let lastId = 0;

/** A whole number above 0, also after the counter has gone once round. */
const nextId = () => (lastId = (lastId + 1) >>> 0 || 1);

const eventOf = (id: number) => `new.task.data.${id}` as const;

/** A long-lived background job that screens can watch. It registers itself and starts on the next turn. */
export class Task<Data extends object = object> {
  readonly id = nextId();

  /** Announces the current data; many calls in one turn make one announcement. */
  readonly update = throttle(() => void eventBus.emit(eventOf(this.id), { ...this.new_taskData }), 0);

  /** The job's current data, for a concrete task to say. */
  get new_taskData(): Data | null {
    return null;
  }

  constructor() {
    TaskMgr.add_task(this);
  }

  /** Runs once the task is registered and wholly constructed. */
  on_start() {}

  /** Runs once the task has left the registry. */
  on_destory() {}

  remove() {
    TaskMgr.remove_task(this);
  }

  static useTaskData = useTaskData;
}

/** All jobs that are alive. */
export class TaskMgr {
  static tasks = new Map<number, Task>();

  static add_task<Job extends Task>(task: Job): Job {
    TaskMgr.tasks.set(task.id, task);
    startTimer(0, () => task.on_start());
    return task;
  }

  static get_task(id: number): Task | undefined {
    return TaskMgr.tasks.get(id);
  }

  static remove_task(task: Task): 0 {
    if (TaskMgr.tasks.delete(task.id)) startTimer(0, () => task.on_destory());
    return 0;
  }
}

/** The data of a task, for a component: what it has now, then all that it announces. */
export function useTaskData<Data extends object>(id: number): Data | null {
  const current = () => ({ id, data: (TaskMgr.get_task(id)?.new_taskData ?? null) as Data | null });
  const [known, setKnown] = useState(current);
  useEffect(() => eventBus.on(eventOf(id), (data) => setKnown({ id, data: data as Data })), [id]);
  if (known.id === id) return known.data;
  const other = current();
  setKnown(other);
  return other.data;
}
