/*
 * Reads and writes a role's switches in the device's storage, under keys made of the setting's
 * name and the role's ID, so roles on one device keep separate settings. Five switches go through
 * read and write, which share a cache; the sixth goes straight to StorageManager at each access.
 */
import { BaseData } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { deviceNotes } from '#framework/storage/deviceNotes';
import { StorageManager } from '#framework/storage/StorageManager';

type Switch = 'isMusicOn' | 'isSoundOn' | 'isVibrateOn' | 'isShowDamageOn' | 'isJoystickOn';

/** The settings of one role on this device. */
export class SettingPanelData extends BaseData {
  private readonly roleID: string;
  /** Cached settings. Each floating damage number reads one, and the device's storage is too slow for that. */
  private readonly cached = new Map<Switch, boolean>();

  constructor(roleID: string) {
    super();
    this.roleID = roleID;
  }

  get isMusicOn(): boolean {
    return this.read('isMusicOn');
  }
  set isMusicOn(isOn: boolean) {
    this.write('isMusicOn', isOn);
  }
  get isSoundOn(): boolean {
    return this.read('isSoundOn');
  }
  set isSoundOn(isOn: boolean) {
    this.write('isSoundOn', isOn);
  }
  get isVibrateOn(): boolean {
    return this.read('isVibrateOn');
  }
  set isVibrateOn(isOn: boolean) {
    this.write('isVibrateOn', isOn);
  }
  get isShowDamageOn(): boolean {
    return this.read('isShowDamageOn');
  }
  set isShowDamageOn(isOn: boolean) {
    this.write('isShowDamageOn', isOn);
  }
  /** Whether the joystick is visible. It works even when invisible. */
  get isJoystickOn(): boolean {
    return this.read('isJoystickOn');
  }
  set isJoystickOn(isOn: boolean) {
    this.write('isJoystickOn', isOn);
    // Saving alone doesn't change what is on screen; this event passes the new visibility on to
    // its listeners.
    EventManager.Instance.emit(EventEnum.SET_OPERATION_VIEW_VISIBLE, isOn);
  }
  /**
   * Not a Switch: it is neither cached nor switched on by read when nothing is stored.
   */
  get IsSkipPubAnimOn(): boolean {
    return StorageManager.Instance.getBoolean(`isSkipPubAnim${this.roleID}`);
  }
  set IsSkipPubAnimOn(isOn: boolean) {
    StorageManager.Instance.setBoolean(`isSkipPubAnim${this.roleID}`, isOn);
  }

  /**
   * The first read of a setting takes it from storage, later ones from the cache. If nothing is
   * stored, the setting becomes on and is saved as such. That goes through write, not the setter,
   * so a first read of isJoystickOn emits no event.
   */
  private read(name: Switch): boolean {
    if (!this.cached.has(name)) {
      const text = deviceNotes.get(name + this.roleID);
      // An "off" is stored as '0', a non-empty string and therefore truthy, so it isn't mistaken
      // for a missing setting.
      if (text) this.cached.set(name, text === '1');
      else this.write(name, true);
    }
    return this.cached.get(name) === true;
  }
  /**
   * Updates cache and storage together; a change to storage alone would go unnoticed once the
   * setting is cached.
   */
  private write(name: Switch, isOn: boolean): void {
    this.cached.set(name, isOn);
    deviceNotes.set(name + this.roleID, isOn ? '1' : '0');
  }
}
